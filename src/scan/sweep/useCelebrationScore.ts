import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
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
import { animateTo, easeInOut, fadeTo, play } from '@/foundation/ui/motion';
import type { Celebration } from '@/reveal/celebration';
import { useTimedCues } from '@/reveal/useTimedCues';
import { reveal } from '@/tokens/reveal';

const { tag, counterTick, flash } = reveal;

const newScore = () => ({
  tagIn: new Animated.Value(0),
  tagScale: new Animated.Value(tag.scaleFrom),
  counter: new Animated.Value(0),
});
export type CelebrationScore = ReturnType<typeof newScore>;

const both = (at: number, sound: () => void, haptic: () => void) => {
  const play = () => {
    sound();
    haptic();
  };
  return [{ at, kind: play }];
};
const cues: Record<Celebration['moment'], ReturnType<typeof both>> = {
  none: [],
  new: both(tag.startMs, soundCelebrateNew, hapticCelebrateMedium),
  repeat: both(tag.startMs, soundCelebrateFamiliar, hapticCelebrateTick),
  part: both(tag.startMs, soundPartSnap, hapticCelebrateTick),
  assembled: both(flash.startMs, soundCelebrateAssembled, hapticCelebrateSuccess),
  first: both(flash.startMs, soundCelebrateFirst, hapticCelebrateSuccess),
};

/** Sound and haptics of a find, and their timing. */
const momentCue = (celebration: Celebration | null) => cues[celebration?.moment ?? 'none'];

/**
 * Plays the sound of a find and animates its part counter while `active`. `skip` plays the sound at
 * once if it is still due.
 */
export function useCelebrationScore(
  celebration: Celebration | null,
  active: boolean,
  reduceMotion: boolean,
) {
  const [score] = useState(newScore);
  const skip = useTimedCues(momentCue(active ? celebration : null), active, playCue);

  useEffect(() => {
    if (!active) return;
    const { tagIn, tagScale, counter } = score;
    const at = (delay: number, dur: number) => ({ delay, dur });
    const settledMs = reduceMotion ? 0 : tag.startMs + tag.inMs + tag.settleMs;
    const run = Animated.parallel([
      fadeTo(tagIn, 1, at(tag.startMs, tag.inMs)),
      Animated.sequence([
        animateTo(tagScale, at(tag.startMs, tag.inMs), { toValue: tag.tagOvershoot }),
        animateTo(tagScale, at(0, tag.settleMs), { easing: easeInOut }),
      ]),
      animateTo(counter, at(settledMs, counterTick.ms)),
    ]);
    return play(run);
  }, [active, reduceMotion, score]);

  return { score, skip };
}

const playCue = (cue: () => void) => cue();
