import { useEffect, useRef, useState } from 'react';
import type { StudyAnswer } from '@/contract/pouch';
import { hapticCelebrateMedium, hapticCelebrateSuccess } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundCelebrateAssembled, soundUiTick } from '@/foundation/sounds';
import {
  type StudyLoudness,
  studyLandsAtMs,
  studyLoudness,
  studyRevealEndMs,
} from '@/study/studyRules';
import { homeCall } from '@/tokens/screens';

/** Plays from the moment in which the crust is off and the answer there. `onSeen`: it has begun. */
export function useStudyReveal(answer: StudyAnswer | null, onSeen: () => void) {
  const [cleared, setCleared] = useState(false);
  const [crustGone, setCrustGone] = useState(false);
  const [finished, setFinished] = useState(false);
  const reduceMotion = useReduceMotion();
  const shown = cleared ? answer : null;
  const loudness = shown ? studyLoudness(shown) : 'quiet';
  const live = shown !== null && !finished;

  useEffect(() => {
    if (!cleared) return;
    const timer = setTimeout(() => setCrustGone(true), homeCall.rub.fallMs);
    return () => clearTimeout(timer);
  }, [cleared]);

  const seen = useRef(onSeen);
  seen.current = onSeen;
  useEffect(() => {
    if (!shown) return;
    seen.current();
    return playSoon(studyLoudness(shown));
  }, [shown]);

  useEffect(() => {
    if (!live) return;
    const timer = setTimeout(() => setFinished(true), studyRevealEndMs(loudness, reduceMotion));
    return () => clearTimeout(timer);
  }, [live, loudness, reduceMotion]);

  return {
    /** The answer, once it may be seen. */
    shown,
    loudness,
    live,
    state: finished ? ('finished' as const) : ('playing' as const),
    cleared,
    crustGone,
    clear: () => setCleared(true),
    finish: () => setFinished(true),
  };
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
