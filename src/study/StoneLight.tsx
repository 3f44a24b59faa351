import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import { animateTo } from '@/foundation/ui/motion';
import { Spark } from '@/reveal/Spark';
import { useFadeAt } from '@/reveal/useFadeAt';
import { reveal } from '@/tokens/reveal';
import { useLiveReveal } from './useLiveReveal';

type Place = { cx: number; cy: number; ink: string };

const { halo } = reveal;
/** Opacity at the stone's edge and halfway out. */
const fading = { edge: 0.85, halfway: 0.3 };

/** The light behind a stone with something new in it. */
export function StoneHalo({ cx, cy, ink, width, live }: Place & { width: number; live: boolean }) {
  const id = useSvgId();
  const opacity = useFadeAt(useLiveReveal(live), halo.startMs, halo.inMs);
  const disc = (width * halo.sizeRatio) / 2;
  const reach = disc + halo.spread + halo.blur;
  const edge = disc / reach;
  return (
    <Animated.View
      style={[
        styles.halo,
        { left: cx - reach, top: cy - reach, opacity: Animated.multiply(opacity, halo.opacity) },
      ]}
    >
      <Svg width={2 * reach} height={2 * reach}>
        <Defs>
          <RadialGradient id={id} cx="50%" cy="50%" r="50%">
            <Stop offset={0} stopColor={ink} stopOpacity={1} />
            <Stop offset={edge} stopColor={ink} stopOpacity={fading.edge} />
            <Stop offset={(1 + edge) / 2} stopColor={ink} stopOpacity={fading.halfway} />
            <Stop offset={1} stopColor={ink} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={reach} cy={reach} r={reach} fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
}

export function StoneSparks({ cx, cy, ink, size }: Place & { size: 'medium' | 'large' }) {
  const [{ count, startMs, staggerMs, lifeMs, distMin, distMax }] = useState(reveal.sparks[size]);
  const [sparks] = useState(() => Array.from({ length: count }, () => new Animated.Value(0)));
  useEffect(() => {
    const run = Animated.parallel(
      sparks.map((progress, index) =>
        animateTo(progress, { delay: startMs + index * staggerMs, dur: lifeMs }),
      ),
    );
    run.start();
    return () => run.stop();
  }, [sparks, startMs, staggerMs, lifeMs]);
  return (
    <View style={[styles.origin, { left: cx, top: cy }]}>
      {sparks.map((progress, index) => (
        <Spark
          // biome-ignore lint/suspicious/noArrayIndexKey: sparks are identified by position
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
