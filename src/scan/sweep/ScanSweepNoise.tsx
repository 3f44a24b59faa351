import { memo, useEffect, useMemo, useRef } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { animateTo, jumpTo, play, repeat } from '@/foundation/ui/motion';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import {
  sweepNoiseCount,
  sweepNoiseDrift,
  sweepNoiseFadeMs,
  sweepNoiseHeight,
  sweepNoiseWidth,
} from '@/tokens/sweep';
import { hash32, mulberry32 } from './mulberry32';

type Props = {
  seed: string;
  /** 0 to 1: how much of the picture is missing. */
  level: number;
  settled: boolean;
  width: number;
  height: number;
};

const swing = Easing.inOut(Easing.ease);
const hundredths = (share: number) => Math.round(share * 10_000) / 100;

/**
 * Positions of the specks in percent from the left and the top. They are always the same for one
 * point.
 */
function noiseSpecks(seed: string): [number, number][] {
  const random = mulberry32(hash32(seed));
  return Array.from({ length: sweepNoiseCount }, () => [
    hundredths(random()),
    hundredths(random()),
  ]);
}

export const ScanSweepNoise = memo(function ScanSweepNoise(props: Props) {
  const { seed, level, settled, width, height } = props;
  const drift = useRef(new Animated.Value(0)).current;
  const fade = useFadeOn(!settled, sweepNoiseFadeMs);
  const specks = useMemo(() => {
    const at = ([left, top]: [number, number]) =>
      `M${(left * width) / 100} ${(top * height) / 100}h${sweepNoiseWidth}v${sweepNoiseHeight}h${-sweepNoiseWidth}Z`;
    return noiseSpecks(seed).map(at).join('');
  }, [seed, width, height]);

  useEffect(() => {
    if (settled) {
      jumpTo(drift, 0).start();
      return;
    }
    const half = (toValue: number) =>
      animateTo(drift, { delay: 0, dur: duration.scanSweep / 2 }, { toValue, easing: swing });
    return play(repeat([half(1), half(-1)]));
  }, [drift, settled]);

  if (level <= 0 && settled) return null;
  return (
    <Animated.View
      style={[
        styles.layer,
        {
          opacity: Animated.multiply(fade, level),
          transform: [{ translateX: Animated.multiply(drift, sweepNoiseDrift) }],
        },
      ]}
    >
      <Svg width={width} height={height}>
        <Path d={specks} fill={colors.sweepNoise} />
      </Svg>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
