import type { GestureResponderEvent, HostInstance } from 'react-native';
import { touchBox } from '@/tokens/layout';

type Holder = { readonly current: HostInstance | null };
type Touch = GestureResponderEvent['nativeEvent'];

let latest: Holder | null = null;
/** The latest tap that may have changed what is under the finger. */
let latestTap: { touch: Touch; key: Holder | null; label?: string } | null = null;

/**
 * Called by every button when pressed. When an overlay closes, the focus returns to the button that
 * opened it.
 */
export function notePressed(key: Holder, label: string, touch: Touch): void {
  latest = key;
  latestTap = { touch, key, label };
}

/** Called when a tap outside an overlay closes it. */
export function noteTapOutside(touch: Touch): void {
  latestTap = { touch, key: null };
}

/** `current` is null once the button is unmounted. */
export const latestPressed = (): Holder | null => latest;

/** Android allows 300 ms between the taps. The rest is the second tap itself. */
const doubleTapMs = 400;

/**
 * True for the second tap of a double tap, unless it presses the same button with the same label.
 * False for clicks from browsers and screen readers, which have no timestamp.
 */
export function isSecondTap(touch: Touch, key?: Holder, label?: string): boolean {
  if (!latestTap || (key === latestTap.key && label === latestTap.label)) return false;
  const { timestamp, pageX, pageY } = latestTap.touch;
  const apart = Math.hypot(touch.pageX - pageX, touch.pageY - pageY);
  return touch.timestamp - timestamp < doubleTapMs && apart < touchBox / 2;
}
