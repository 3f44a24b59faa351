import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import type { OnboardingStepModel } from './onboardingModel';

/**
 * Fades out the texts and picture of the previous step before the next ones fade in. `shown` is the
 * model to render meanwhile. `finish` skips the transition, and changes `finishToken` so that the
 * pictures skip theirs.
 */
export function useCrossing(model: OnboardingStepModel) {
  const [contentKey, setContentKey] = useState(model.contentKey);
  const [taps, setTaps] = useState(0);
  const [finishToken, setFinishToken] = useState(0);
  const held = useRef(model);
  const latest = useRef(model);
  latest.current = model;
  if (model.contentKey === contentKey) held.current = model;

  const opacity = useRef(new Animated.Value(0)).current;
  const rise = useRef(new Animated.Value(0)).current;
  const isLeaving = model.contentKey !== contentKey;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new step restarts the fade-out
  useEffect(() => {
    if (!isLeaving) {
      const coming = Animated.parallel([
        fadeTo(opacity, 1, duration.base),
        animateTo(rise, { delay: 0, dur: duration.base }),
      ]);
      return play(coming);
    }
    return play(fadeTo(opacity, 0, duration.fast), () => {
      jumpTo(rise, 0).start();
      setContentKey(latest.current.contentKey);
    });
  }, [isLeaving, model.contentKey, opacity, rise]);

  const finish = () => {
    for (const value of [opacity, rise]) jumpTo(value).start();
    setContentKey(latest.current.contentKey);
    setTaps((count) => count + 1);
  };
  // In an effect, so that a picture that this press has mounted notices the change too.
  useEffect(() => setFinishToken(taps), [taps]);

  const translateY = rise.interpolate({
    inputRange: [0, 1],
    outputRange: [reveal.headline.rise, 0],
  });
  return {
    shown: held.current,
    look: { opacity, transform: [{ translateY }] },
    finish,
    finishToken,
  };
}
