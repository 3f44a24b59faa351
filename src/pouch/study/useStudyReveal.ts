import { useEffect, useRef } from 'react';
import type { StudyAnswer } from '@/contract/pouch';
import { hapticCelebrateMedium, hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundCelebrateAssembled, soundUiTick } from '@/foundation/sounds';
import {
  type StudyLoudness,
  studyLandsAtMs,
  studyLoudness,
  studyRevealEndMs,
} from '@/study/studyRules';
import { useCrustReveal } from '@/study/useCrustReveal';

const endMs = (shown: StudyAnswer, reduceMotion: boolean) =>
  studyRevealEndMs(studyLoudness(shown), reduceMotion);

/** How the new star comes. `onSeen`: it has begun to. */
export function useStudyReveal(answer: StudyAnswer | null, onSeen: () => void) {
  const reveal = useCrustReveal(answer, endMs);
  const { shown } = reveal;
  const seen = useRef(onSeen);
  seen.current = onSeen;
  useEffect(() => {
    if (!shown) return;
    seen.current();
    return playSoon(studyLoudness(shown));
  }, [shown]);
  return { ...reveal, loudness: shown ? studyLoudness(shown) : ('quiet' as const) };
}

/** It is felt and heard also when the player has skipped to the end by then. */
function playSoon(loudness: StudyLoudness): () => void {
  const play = () => {
    if (loudness === 'large') {
      hapticCelebrateSuccess();
      soundCelebrateAssembled();
    } else {
      if (loudness === 'medium') hapticCelebrateMedium();
      soundUiTick();
    }
  };
  const timer = setTimeout(play, studyLandsAtMs(loudness));
  return () => clearTimeout(timer);
}
