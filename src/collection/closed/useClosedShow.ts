import { useCallback, useEffect, useRef, useState } from 'react';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundCelebrateAssembled } from '@/foundation/sounds';
import { useTimeout } from '@/foundation/useTimeout';
import type { RevealState } from '@/reveal/revealState';
import { useTimedCues } from '@/reveal/useTimedCues';
import { reveal } from '@/tokens/reveal';

const { headlineMs, skipFromMs, xpMs, nextUpMs } = reveal.albumClosed;
/** Timeout for cells that are still loading. */
const mostWaitMs = 3000;

const moments = [
  { kind: 'headline', at: headlineMs },
  { kind: 'skippable', at: skipFromMs },
  { kind: 'xp', at: xpMs },
  { kind: 'nextUp', at: nextUpMs },
] as const;
type ClosedMoment = (typeof moments)[number]['kind'];

type Show = {
  /** Null until the animation starts. */
  state: RevealState | null;
  has: (moment: ClosedMoment) => boolean;
  /** Skips to the end. Null while skipping is not allowed yet, and after the last event. */
  finish: (() => void) | null;
};

/** The timeline of the celebration. `onMoment` is not called for the line that a skip reveals. */
export function useClosedShow(isReady: boolean, onMoment: (moment: ClosedMoment) => void): Show {
  const [state, setState] = useState<RevealState | null>(null);
  const [come, setCome] = useState<readonly ClosedMoment[]>([]);
  const latest = useRef(onMoment);
  latest.current = onMoment;

  useTimeout(() => setState('playing'), state === null ? (isReady ? 0 : mostWaitMs) : null);

  const isPlaying = state === 'playing';
  useEffect(() => {
    if (!isPlaying) return;
    soundCelebrateAssembled();
    hapticCelebrateSuccess();
  }, [isPlaying]);
  const reach = useCallback((moment: ClosedMoment) => {
    setCome((before) => [...before, moment]);
    latest.current(moment);
  }, []);
  const playRest = useTimedCues(moments, isPlaying, reach);

  const finish = () => {
    setState('finished');
    playRest((moment) => moment === 'nextUp');
  };
  const canSkip = isPlaying && come.includes('skippable') && !come.includes('nextUp');
  return {
    state,
    has: (moment) => state === 'finished' || come.includes(moment),
    finish: canSkip ? finish : null,
  };
}
