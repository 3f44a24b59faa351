import type { GestureResponderEvent, HostInstance } from 'react-native';
import { touchBox } from '@/tokens/layout';

type Holder = { readonly current: HostInstance | null };
type Touch = GestureResponderEvent['nativeEvent'];
type Tap = { touch: Touch; key: Holder | null; label?: string };

let latest: Holder | null = null;
/** The latest tap that may have changed what is under the finger. */
let latestTap: Tap | null = null;
/** When that change was rendered, on the clock of the touches. */
let renderedAt = 0;

async function noteTap(tap: Tap): Promise<void> {
  latestTap = tap;
  // React renders the change in a microtask that runs between these two.
  await null;
  await null;
  renderedAt = performance.now();
}

/**
 * Called by every button when pressed. When an overlay closes, the focus returns to the button that
 * opened it.
 */
export function notePressed(key: Holder, label: string, touch: Touch): void {
  latest = key;
  noteTap({ touch, key, label });
}

/** Called when a tap outside an overlay closes it. */
export function noteTapOutside(touch: Touch): void {
  noteTap({ touch, key: null });
}

/** `current` is null once the button is unmounted. */
export const latestPressed = (): Holder | null => latest;

/** Duration of a quick tap. A press has the timestamp of its end. */
const tapMs = 100;
/** Android allows 300 ms between the taps. */
const doubleTapMs = 300 + tapMs;

/**
 * True for the second tap of a double tap, and for one that began before a slow phone showed what
 * the first had changed, unless it presses the same button with the same label.
 * False for clicks from browsers and screen readers, which have no timestamp.
 */
export function isSecondTap(touch: Touch, key?: Holder, label?: string): boolean {
  if (!latestTap || (key === latestTap.key && label === latestTap.label)) return false;
  const { timestamp, pageX, pageY } = latestTap.touch;
  const apart = Math.hypot(touch.pageX - pageX, touch.pageY - pageY);
  const end = Math.max(timestamp + doubleTapMs, renderedAt + tapMs);
  return touch.timestamp < end && apart < touchBox / 2;
}
