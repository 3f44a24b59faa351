import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, play } from '@/foundation/ui/motion';
import type { reveal } from '@/tokens/reveal';
import { Spark } from './Spark';

type Props = {
  burst: (typeof reveal.sparks)['medium'];
  ink: string;
  /** Colour of every second spark. */
  otherInk?: string;
};

/** Sparks that fly once from the position of this view. Renders nothing if motion is reduced. */
export function SparkBurst({ burst, ink, otherInk = ink }: Props) {
  const { count, startMs, staggerMs, lifeMs, distMin, distMax } = burst;
  const reduceMotion = useReduceMotion();
  const [sparks] = useState(() => Array.from({ length: count }, () => new Animated.Value(0)));

  const [over, setOver] = useState(false);

  useEffect(() => {
    if (reduceMotion) return;
    const run = Animated.parallel(
      sparks.map((spark, index) =>
        animateTo(spark, { delay: startMs + index * staggerMs, dur: lifeMs }),
      ),
    );
    return play(run, () => setOver(true));
  }, [sparks, reduceMotion, startMs, staggerMs, lifeMs]);

  if (reduceMotion || over) return null;
  return (
    <View aria-hidden style={styles.origin}>
      {sparks.map((progress, index) => (
        <Spark
          // biome-ignore lint/suspicious/noArrayIndexKey: sparks are identified by position
          key={index}
          {...{ index, count, distMin, distMax, progress }}
          ink={index % 2 === 0 ? ink : otherInk}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  origin: { position: 'absolute', width: 0, height: 0, pointerEvents: 'none' },
});
