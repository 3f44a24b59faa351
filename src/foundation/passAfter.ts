import { accessibility } from '@/platform/accessibility/accessibility';
import { steadyNow } from '@/platform/clock/clock';
import { isScreenReaderOn } from './screenReader';

type Passing = {
  /** It can be answered. With a screen reader on it waits for that: finding it takes its time. */
  offer?: boolean;
};

/**
 * The clock for whatever leaves the screen by itself: `end` runs after `ms`, or after the longer time that
 * this player has set in the phone. Returns the function that stops the clock, or null when none runs.
 */
export function passAfter(
  ms: number,
  end: () => void,
  { offer = false }: Passing = {},
): (() => void) | null {
  if (offer && isScreenReaderOn()) return null;
  const startedAt = steadyNow();
  let timer: ReturnType<typeof setTimeout> | null = setTimeout(end, ms);
  accessibility.timeNeeded(ms).then(
    (needed) => {
      if (timer === null || needed <= ms) return;
      clearTimeout(timer);
      timer = setTimeout(end, needed - (steadyNow() - startedAt));
    },
    () => {},
  );
  return () => {
    if (timer !== null) clearTimeout(timer);
    timer = null;
  };
}
