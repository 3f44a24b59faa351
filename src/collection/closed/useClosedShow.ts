import { useCallback, useEffect, useRef, useState } from 'react';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundCelebrateAssembled } from '@/foundation/sounds';
import { useTimeout } from '@/foundation/useTimeout';
import type { RevealState } from '@/reveal/revealState';
import { reveal } from '@/tokens/reveal';

const { headlineMs, skipFromMs, xpMs, nextUpMs } = reveal.albumClosed;
/** Timeout for cells that are still loading. */
const mostWaitMs = 3000;

const moments = { headline: headlineMs, skippable: skipFromMs, xp: xpMs, nextUp: nextUpMs };
type ClosedMoment = keyof typeof moments;
const all = Object.keys(moments) as ClosedMoment[];

type Show = {
  /** Null until the animation starts. */
  state: RevealState | null;
  has: (moment: ClosedMoment) => boolean;
  /** Skips to the end. Null while skipping is not allowed yet, and after the last event. */
  finish: (() => void) | null;
};

/**
 * The timeline of the celebration. Calls `onMoment` once for each event, also if the player skips
 * to the end.
 */
export function useClosedShow(
  isReady: boolean,
  onMoment: (moment: ClosedMoment, skipped: boolean) => void,
): Show {
  const [state, setState] = useState<RevealState | null>(null);
  const [come, setCome] = useState<readonly ClosedMoment[]>([]);
  const latest = useRef(onMoment);
  latest.current = onMoment;

  useTimeout(() => setState('playing'), state === null ? (isReady ? 0 : mostWaitMs) : null);

  useEffect(() => {
    if (state !== 'playing') return;
    soundCelebrateAssembled();
    hapticCelebrateSuccess();
    const timers = all.map((moment) =>
      setTimeout(() => {
        setCome((before) => [...before, moment]);
        latest.current(moment, false);
      }, moments[moment]),
    );
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [state]);

  const finish = useCallback(() => {
    setState('finished');
    setCome(all);
    for (const moment of all) if (!come.includes(moment)) latest.current(moment, true);
  }, [come]);

  const isOver = all.every((moment) => come.includes(moment));
  const canSkip = state === 'playing' && come.includes('skippable') && !isOver;
  return { state, has: (moment) => come.includes(moment), finish: canSkip ? finish : null };
}
