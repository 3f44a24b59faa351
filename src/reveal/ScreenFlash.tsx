import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { easeOut, runTo } from '@/foundation/ui/motion';
import { silent } from '@/foundation/ui/silent';
import { reveal } from '@/tokens/reveal';

const { peakOpacity, inMs, outMs } = reveal.flash;

/** Flashes the whole screen once. Renders nothing if motion is reduced. */
export function ScreenFlash({ ink, startMs = 0 }: { ink: string; startMs?: number }) {
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const run = Animated.sequence([
      runTo(opacity, { delay: startMs, dur: inMs }, { toValue: peakOpacity }),
      runTo(opacity, { delay: 0, dur: outMs }, { toValue: 0, easing: easeOut }),
    ]);
    run.start();
    return () => run.stop();
  }, [opacity, startMs]);
  if (reduceMotion) return null;
  return <Animated.View {...silent} style={[styles.flash, { backgroundColor: ink, opacity }]} />;
}

const styles = StyleSheet.create({
  flash: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
