import { useEffect, useEffectEvent } from 'react';
import type { StudyAnswer } from '@/contract/pouch';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundCelebrateAssembled, soundUiTick } from '@/foundation/sounds';
import type { StoneLoudness } from '@/study/stoneResult';
import { STUDY_CELLS_AT_MS, studyLoudness, studyRevealEndMs } from '@/study/studyRules';
import { useCrustReveal } from '@/study/useCrustReveal';
import { reveal as times } from '@/tokens/reveal';

const endMs = (shown: StudyAnswer, reduceMotion: boolean) =>
  studyRevealEndMs(studyLoudness(shown), reduceMotion);

/** Reveals the new star. `onSeen` is called when the reveal starts. */
export function useStudyReveal(answer: StudyAnswer | null, onSeen: () => void) {
  const reveal = useCrustReveal(answer, endMs);
  const { shown } = reveal;
  const seen = useEffectEvent(onSeen);
  useEffect(() => {
    if (!shown) return;
    seen();
    return playSoon(studyLoudness(shown));
  }, [shown]);
  return { ...reveal, loudness: shown ? studyLoudness(shown) : ('quiet' as const) };
}

/** Plays haptics and sound even if the player has skipped to the end. */
function playSoon(loudness: StoneLoudness): () => void {
  const isLarge = loudness === 'large';
  const play = () => {
    if (!isLarge) return soundUiTick();
    hapticCelebrateSuccess();
    soundCelebrateAssembled();
  };
  const timer = setTimeout(play, isLarge ? times.halo.startMs : STUDY_CELLS_AT_MS);
  return () => clearTimeout(timer);
}
