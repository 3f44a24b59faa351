import type { GestureResponderEvent, HostInstance } from 'react-native';
import { touchBox } from '@/tokens/layout';

type Holder = { readonly current: HostInstance | null };
type Touch = GestureResponderEvent['nativeEvent'];

let latest: Holder | null = null;
let latestTouch: Touch | null = null;

/**
 * Called by every button when pressed. When an overlay closes, the focus returns to the button that
 * opened it.
 */
export function notePressed(key: Holder, touch: Touch): void {
  latest = key;
  latestTouch = touch;
}

/** `current` is null once the button is unmounted. */
export const latestPressed = (): Holder | null => latest;

/** Android allows 300 ms between the taps. The rest is the second tap itself. */
const doubleTapMs = 400;

/**
 * True for the second tap of a double tap whose first tap pressed another button, and so changed
 * what is under the finger. False for clicks from browsers and screen readers, which have no
 * timestamp.
 */
export function isSecondTap(touch: Touch, key?: Holder): boolean {
  if (!latestTouch || key === latest) return false;
  const { timestamp, pageX, pageY } = latestTouch;
  const apart = Math.hypot(touch.pageX - pageX, touch.pageY - pageY);
  return touch.timestamp - timestamp < doubleTapMs && apart < touchBox / 2;
}
