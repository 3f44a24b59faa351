import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import {
  hapticCelebrateMedium,
  hapticCelebrateSuccess,
  hapticCelebrateTick,
} from '@/foundation/haptics';
import {
  soundCelebrateAssembled,
  soundCelebrateFamiliar,
  soundCelebrateFirst,
  soundCelebrateNew,
  soundPartSnap,
} from '@/foundation/sounds';
import { animateTo, easeInOut, easeOut, fadeTo, jumpTo } from '@/foundation/ui/motion';
import type { Celebration } from '@/reveal/celebration';
import { reveal } from '@/tokens/reveal';

const { tag, counterTick, flash, halo, sparks, reduceMotionFadeMs } = reveal;
const mostSparks = sparks.first.count;
const ease = Easing.inOut(Easing.ease);

const newScore = () => ({
  tagIn: new Animated.Value(0),
  tagScale: new Animated.Value(tag.scaleFrom),
  counter: new Animated.Value(0),
  flash: new Animated.Value(0),
  halo: new Animated.Value(0),
  sparks: Array.from({ length: mostSparks }, () => new Animated.Value(0)),
});
export type CelebrationScore = ReturnType<typeof newScore>;

type Cue = { at: number; fire: () => void };

const both = (sound: () => void, haptic: () => void) => () => {
  sound();
  haptic();
};
const cues: Partial<Record<Celebration['moment'], Cue>> = {
  new: { at: tag.startMs, fire: both(soundCelebrateNew, hapticCelebrateMedium) },
  repeat: { at: tag.startMs, fire: both(soundCelebrateFamiliar, hapticCelebrateTick) },
  part: { at: tag.startMs, fire: both(soundPartSnap, hapticCelebrateTick) },
  assembled: { at: flash.startMs, fire: both(soundCelebrateAssembled, hapticCelebrateSuccess) },
  first: { at: flash.startMs, fire: both(soundCelebrateFirst, hapticCelebrateSuccess) },
};

/** Sound and haptics of a find, and their timing. */
export const momentCue = ({ moment }: Celebration): Cue | undefined => cues[moment];

export const hasTag = ({ moment, part }: Celebration): boolean =>
  moment === 'part' && part !== null;

/**
 * Plays the celebration of a find once. `skip` jumps to its end, and still plays the remaining
 * sound.
 */
export function useCelebrationScore(
  celebration: Celebration | null,
  active: boolean,
  reduceMotion: boolean,
) {
  const [score] = useState(newScore);
  const latest = useRef(celebration);
  latest.current = celebration;
  const run = useRef<Animated.CompositeAnimation | null>(null);
  const cueTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const owedCue = useRef<(() => void) | null>(null);

  const due = active && celebration !== null && celebration.tier !== 'quiet';
  useEffect(() => {
    const celebrated = latest.current;
    if (!due || run.current || !celebrated) return;
    run.current = Animated.parallel(stepsOf(score, celebrated, reduceMotion));
    run.current.start();
    const cue = momentCue(celebrated);
    if (!cue) return;
    owedCue.current = cue.fire;
    cueTimer.current = setTimeout(() => {
      owedCue.current = null;
      cue.fire();
    }, cue.at);
  }, [due, reduceMotion, score]);

  useEffect(
    () => () => {
      clearTimeout(cueTimer.current);
      run.current?.stop();
    },
    [],
  );

  const skip = useCallback(() => {
    if (!latest.current || !run.current) return;
    run.current.stop();
    clearTimeout(cueTimer.current);
    endOf(score, latest.current).start();
    owedCue.current?.();
    owedCue.current = null;
  }, [score]);

  return { score, skip };
}

function stepsOf(score: CelebrationScore, celebration: Celebration, reduceMotion: boolean) {
  const steps: Animated.CompositeAnimation[] = [];
  const at = (delay: number, dur: number) => ({ delay, dur });
  if (hasTag(celebration) && reduceMotion) {
    steps.push(jumpTo(score.tagScale), jumpTo(score.counter));
    steps.push(fadeTo(score.tagIn, 1, at(tag.startMs, reduceMotionFadeMs)));
  } else if (hasTag(celebration)) {
    const settledMs = tag.startMs + tag.inMs + tag.settleMs;
    steps.push(
      fadeTo(score.tagIn, 1, at(tag.startMs, tag.inMs)),
      Animated.sequence([
        animateTo(score.tagScale, at(tag.startMs, tag.inMs), { toValue: tag.tagOvershoot }),
        animateTo(score.tagScale, at(0, tag.settleMs), { easing: easeInOut }),
      ]),
      animateTo(score.counter, at(settledMs, counterTick.ms)),
    );
  }
  if (celebration.sparks && !reduceMotion) {
    const { count, startMs, staggerMs, lifeMs } = sparks[celebration.sparks];
    for (const [index, spark] of score.sparks.slice(0, count).entries()) {
      steps.push(animateTo(spark, at(startMs + index * staggerMs, lifeMs)));
    }
  }
  if (celebration.flash && !reduceMotion) {
    steps.push(
      Animated.sequence([
        animateTo(score.flash, at(flash.startMs, flash.inMs), {
          toValue: flash.peakOpacity,
          easing: ease,
        }),
        animateTo(score.flash, at(0, flash.outMs), { toValue: 0, easing: easeOut }),
      ]),
    );
  }
  if (celebration.flash) {
    steps.push(fadeTo(score.halo, halo.opacity, at(halo.startMs, halo.inMs)));
  }
  return steps;
}

const endOf = (score: CelebrationScore, celebration: Celebration) =>
  Animated.parallel([
    jumpTo(score.tagIn, hasTag(celebration) ? 1 : 0),
    jumpTo(score.tagScale),
    jumpTo(score.counter),
    jumpTo(score.flash, 0),
    jumpTo(score.halo, celebration.flash ? halo.opacity : 0),
    // Sparks are invisible at the end of their animation.
    ...score.sparks.map((spark) => jumpTo(spark)),
  ]);
