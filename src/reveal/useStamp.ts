import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { animateTo, jumpTo, play } from '@/foundation/ui/motion';
import { reveal } from '@/tokens/reveal';
import type { RevealState } from './revealState';
import { useFadeAt } from './useFadeAt';

const { stamp, reduceMotionFadeMs } = reveal;

/** Stamps a sticker onto its place, with a slight bounce. */
export function useStamp(state: RevealState, delay: number) {
  const inMs = isMotionReduced() ? reduceMotionFadeMs : stamp.fadeInMs;
  const opacity = useFadeAt(state, delay, inMs);
  const [scale] = useState(() => new Animated.Value(stamp.fromScale));
  useEffect(() => {
    const settle = { delay: 0, dur: stamp.settleMs / 2 };
    const run =
      state === 'playing'
        ? Animated.sequence([
            animateTo(scale, { delay, dur: stamp.dropMs }, { easing: Easing.in(Easing.quad) }),
            animateTo(scale, settle, { toValue: stamp.settleScale }),
            animateTo(scale, settle),
          ])
        : jumpTo(scale);
    return play(run);
  }, [state, scale, delay]);
  return { opacity, scale };
}
