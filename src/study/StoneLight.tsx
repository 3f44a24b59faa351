import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { runTo } from '@/foundation/ui/motion';
import { Spark } from '@/reveal/Spark';
import { useFadeAt } from '@/reveal/useFadeAt';
import { reveal } from '@/tokens/reveal';
import { useLiveReveal } from './useLiveReveal';

type Place = { cx: number; cy: number; ink: string };

const { halo } = reveal;

/** The light behind a stone that held something new. */
export function StoneHalo({ cx, cy, ink, width, live }: Place & { width: number; live: boolean }) {
  const opacity = useFadeAt(useLiveReveal(live), halo.startMs, halo.inMs);
  const side = width * halo.sizeRatio;
  return (
    <Animated.View
      style={[
        styles.halo,
        {
          left: cx - side / 2,
          top: cy - side / 2,
          width: side,
          height: side,
          borderRadius: side / 2,
          backgroundColor: ink,
          boxShadow: `0px 0px ${halo.blur}px ${halo.spread}px ${ink}`,
          opacity: Animated.multiply(opacity, halo.opacity),
        },
      ]}
    />
  );
}

/** Sparks that fly out from the stone once. */
export function StoneSparks({ cx, cy, ink, size }: Place & { size: 'medium' | 'large' }) {
  const [{ count, startMs, staggerMs, lifeMs, distMin, distMax }] = useState(reveal.sparks[size]);
  const [sparks] = useState(() => Array.from({ length: count }, () => new Animated.Value(0)));
  useEffect(() => {
    const run = Animated.parallel(
      sparks.map((progress, index) =>
        runTo(progress, { delay: startMs + index * staggerMs, dur: lifeMs }),
      ),
    );
    run.start();
    return () => run.stop();
  }, [sparks, startMs, staggerMs, lifeMs]);
  return (
    <View style={[styles.origin, { left: cx, top: cy }]}>
      {sparks.map((progress, index) => (
        <Spark
          // biome-ignore lint/suspicious/noArrayIndexKey: a spark is its place in the burst
          key={index}
          index={index}
          count={count}
          distMin={distMin}
          distMax={distMax}
          progress={progress}
          ink={ink}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  halo: { position: 'absolute', pointerEvents: 'none' },
  origin: { position: 'absolute', pointerEvents: 'none' },
});
