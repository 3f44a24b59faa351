import { useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundUiTick } from '@/foundation/sounds';
import { animateTo, jumpTo } from '@/foundation/ui/motion';
import type { RevealState } from '@/reveal/revealState';
import { duration } from '@/tokens/layout';

/**
 * A count-up over several cells of an album. Times are in milliseconds after the chip was mounted.
 */
export type AlbumChipFill = { fromX: number; startMs: number; stepMs: number };

/** Returns the count to show, and an animated value for each newly filled cell. */
export function useStepFill(fill: AlbumChipFill | null, x: number, state: RevealState) {
  const reduceMotion = useReduceMotion();
  const [times] = useState(fill);
  const fromX = times?.fromX ?? x;
  const [counted, setCounted] = useState(fromX);
  const cells = useMemo(
    () => Array.from({ length: Math.max(0, x - fromX) }, () => new Animated.Value(0)),
    [x, fromX],
  );
  const counts = times !== null && state === 'playing' && !reduceMotion;

  useEffect(() => {
    if (!times || !counts) {
      for (const cell of cells) jumpTo(cell).start();
      return;
    }
    const delayOf = (index: number) => times.startMs + index * times.stepMs;
    const run = Animated.parallel(
      cells.map((cell, index) => animateTo(cell, { delay: delayOf(index), dur: duration.base })),
    );
    run.start();
    const timers = cells.map((_, index) =>
      setTimeout(() => {
        setCounted(fromX + index + 1);
        soundUiTick();
      }, delayOf(index)),
    );
    return () => {
      run.stop();
      for (const timer of timers) clearTimeout(timer);
    };
  }, [times, counts, cells, fromX]);

  return { shownX: counts ? counted : x, fillOf: (cell: number) => cells[cell - fromX] };
}
