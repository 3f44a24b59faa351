import { useEffect, useState } from 'react';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { StoneOpenAnswer } from '@/contract/pouch';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { stoneLoudness } from '@/study/stoneResult';
import { stoneRevealEndMs } from '@/study/stoneSize';
import { dropStone } from '@/study/unseenStonesStore';
import { reveal } from '@/tokens/reveal';
import { homeCall } from '@/tokens/screens';

/** Plays from the moment in which the last piece of the crust falls. */
export function useStoneReveal(stoneId: string, answer: StoneOpenAnswer | null) {
  const [cleared, setCleared] = useState(false);
  const [crustGone, setCrustGone] = useState(false);
  const [finished, setFinished] = useState(false);
  const reduceMotion = useReduceMotion();
  const shown = cleared ? answer : null;
  const loudness = shown ? stoneLoudness(shown) : 'quiet';
  const live = shown !== null && !finished;

  useEffect(() => {
    if (!shown) return;
    dropStone(stoneId);
    if (!shown.replayed) enqueueBadgeUps(shown.badgeUp);
    const timer = setTimeout(() => setCrustGone(true), homeCall.rub.fallMs);
    return () => clearTimeout(timer);
  }, [shown, stoneId]);

  useEffect(() => {
    if (!live) return;
    const timers = [setTimeout(() => setFinished(true), stoneRevealEndMs(loudness, reduceMotion))];
    if (loudness === 'large') {
      timers.push(setTimeout(hapticCelebrateSuccess, reveal.halo.startMs));
    }
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [live, loudness, reduceMotion]);

  return {
    /** The answer, once it may be seen. */
    shown,
    loudness,
    live,
    finished,
    crustGone,
    clear: () => setCleared(true),
    finish: () => setFinished(true),
  };
}
