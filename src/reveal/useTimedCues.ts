import { useCallback, useEffect, useRef } from 'react';

type Cue<Kind> = { at: number; kind: Kind };

/**
 * Plays every cue once at its time while `active`. If the player skips the animation, call the
 * returned function: it plays all remaining cues at once, except those for which `skip` returns
 * true.
 */
export function useTimedCues<Kind>(
  cues: readonly Cue<Kind>[],
  active: boolean,
  play: (kind: Kind) => void,
) {
  const fired = useRef(new Set<number>()).current;

  useEffect(() => {
    if (!active) return;
    const timers = cues.map(({ at, kind }, index) =>
      setTimeout(() => {
        if (fired.has(index)) return;
        fired.add(index);
        play(kind);
      }, at),
    );
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [cues, active, play, fired]);

  return useCallback(
    (skip?: (kind: Kind) => boolean) => {
      cues.forEach(({ kind }, index) => {
        if (fired.has(index)) return;
        fired.add(index);
        if (!skip?.(kind)) play(kind);
      });
    },
    [cues, play, fired],
  );
}
