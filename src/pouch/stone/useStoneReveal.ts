import { useEffect } from 'react';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { StoneOpenAnswer } from '@/contract/pouch';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { stoneLoudness } from '@/study/stoneResult';
import { stoneRevealEndMs } from '@/study/stoneSize';
import { dropStone } from '@/study/unseenStonesStore';
import { useCrustReveal } from '@/study/useCrustReveal';
import { reveal } from '@/tokens/reveal';

const endMs = (shown: StoneOpenAnswer, reduceMotion: boolean) =>
  stoneRevealEndMs(stoneLoudness(shown), reduceMotion);

/** Starts when the last piece of the crust falls. */
export function useStoneReveal(stoneId: string, answer: StoneOpenAnswer | null) {
  const show = useCrustReveal(answer, endMs);
  const { shown, live } = show;
  const loudness = shown ? stoneLoudness(shown) : 'quiet';

  useEffect(() => {
    if (!shown) return;
    dropStone(stoneId);
    if (!shown.replayed) enqueueBadgeUps(shown.badgeUp);
  }, [shown, stoneId]);

  useEffect(() => {
    if (!live || loudness !== 'large') return;
    const timer = setTimeout(hapticCelebrateSuccess, reveal.halo.startMs);
    return () => clearTimeout(timer);
  }, [live, loudness]);

  return { ...show, loudness };
}
