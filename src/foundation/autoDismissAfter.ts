import { accessibility } from '@/platform/accessibility/accessibility';
import { monotonicNow } from '@/platform/clock/clock';
import { isScreenReaderOn } from './screenReader';

type Passing = {
  /**
   * The player can respond to it. It then stays open while a screen reader is on, since finding it
   * takes time.
   */
  offer?: boolean;
};

/**
 * Calls `end` after `ms`, or later if the player has set a longer "time to take action" in Android.
 * Returns a function that cancels the timer, or null if there is none.
 */
export function autoDismissAfter(
  ms: number,
  end: () => void,
  { offer = false }: Passing = {},
): (() => void) | null {
  if (offer && isScreenReaderOn()) return null;
  const startedAt = monotonicNow();
  let timer: ReturnType<typeof setTimeout> | null = setTimeout(end, ms);
  accessibility.timeNeeded(ms).then(
    (needed) => {
      if (timer === null || needed <= ms) return;
      clearTimeout(timer);
      timer = setTimeout(end, needed - (monotonicNow() - startedAt));
    },
    () => {},
  );
  return () => {
    if (timer !== null) clearTimeout(timer);
    timer = null;
  };
}
