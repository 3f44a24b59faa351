import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, easeOut, play } from '@/foundation/ui/motion';
import { reveal } from '@/tokens/reveal';

const { peakOpacity, inMs, outMs } = reveal.flash;

/** Flashes the whole screen once. Renders nothing if motion is reduced. */
export function ScreenFlash({ ink, startMs = 0 }: { ink: string; startMs?: number }) {
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const run = Animated.sequence([
      animateTo(opacity, { delay: startMs, dur: inMs }, { toValue: peakOpacity }),
      animateTo(opacity, { delay: 0, dur: outMs }, { toValue: 0, easing: easeOut }),
    ]);
    return play(run);
  }, [opacity, startMs]);
  if (reduceMotion) return null;
  return <Animated.View aria-hidden style={[styles.flash, { backgroundColor: ink, opacity }]} />;
}

const styles = StyleSheet.create({
  flash: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
