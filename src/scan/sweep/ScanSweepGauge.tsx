import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { clamp01 } from '@/foundation/clamp01';
import { animateTo, fadeTo, jumpTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { monotonicNow } from '@/platform/clock/clock';
import { duration, eventScreen, radius, space, stroke } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { sweepGaugeHeight, sweepGaugeTickMs, sweepStatusHeight } from '@/tokens/sweep';
import { SILHOUETTE_AT } from './sweepTuning';

type Props = {
  clarity: number;
  /** The sweep is paused until the response arrives. A notch marks the position. */
  waiting: boolean;
  live: boolean;
  label: string;
  value: (percent: number) => string;
  reduceMotion: boolean;
  dim: Animated.Value;
};

/** Rounded down, so that only a complete picture shows 100 %. */
const percentOf = (clarity: number) => Math.floor(100 * clarity);

export const ScanSweepGauge = memo(function ScanSweepGauge(props: Props) {
  const { waiting, live, label, value, reduceMotion, dim } = props;
  const clarity = clamp01(props.clarity);
  const [trackWidth, setTrackWidth] = useState(0);
  const { percent, fill, back, fade } = useGaugeSteps(clarity, live, reduceMotion);
  const now = live ? percent : percentOf(clarity);
  return (
    <Animated.View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={now}
      style={[styles.gauge, { opacity: dim }]}
    >
      <View style={styles.row}>
        <Text
          numberOfLines={1}
          maxFontScale={eventScreen.headlineMaxFontScale}
          style={styles.label}
        >
          {label}
        </Text>
        <Text
          numberOfLines={1}
          maxFontScale={eventScreen.headlineMaxFontScale}
          style={styles.value}
        >
          {value(now)}
        </Text>
      </View>
      <View
        style={styles.track}
        onLayout={({ nativeEvent }) => setTrackWidth(Math.round(nativeEvent.layout.width))}
      >
        {trackWidth > 0 && reduceMotion && <Fill scale={back} width={trackWidth} />}
        {trackWidth > 0 && <Fill scale={fill} width={trackWidth} opacity={fade} />}
        {waiting && <View style={styles.notch} />}
      </View>
    </Animated.View>
  );
});

/** Updates number and bar together, at most ten times a second. */
function useGaugeSteps(clarity: number, live: boolean, reduceMotion: boolean) {
  const [percent, setPercent] = useState(() => percentOf(clarity));
  const [bars] = useState(() => ({
    fill: new Animated.Value(clarity),
    back: new Animated.Value(clarity),
    fade: new Animated.Value(1),
  }));
  const steppedAt = useRef(0);
  const { fill, back, fade } = bars;

  useEffect(() => {
    let run: Animated.CompositeAnimation | undefined;
    const move = () => {
      if (reduceMotion) {
        jumpTo(fill, clarity).start();
        run = Animated.sequence([jumpTo(fade, 0), fadeTo(fade, 1, duration.fast)]);
        // Even if the next step interrupts the fade: the bar would flicker back to an older length.
        run.start(() => jumpTo(back, clarity).start());
        return;
      }
      const step = { delay: 0, dur: sweepGaugeTickMs };
      run = animateTo(fill, step, { toValue: clarity, easing: Easing.linear });
      run.start();
    };
    if (!live) {
      move();
      return;
    }
    const wait = Math.max(0, sweepGaugeTickMs - (monotonicNow() - steppedAt.current));
    const timer = setTimeout(() => {
      steppedAt.current = monotonicNow();
      setPercent(percentOf(clarity));
      move();
    }, wait);
    return () => clearTimeout(timer);
  }, [clarity, live, reduceMotion, fill, back, fade]);

  return { percent, ...bars };
}

type FillProps = { scale: Animated.Value; width: number; opacity?: Animated.Value };

function Fill({ scale, width, opacity }: FillProps) {
  const shift = Animated.multiply(Animated.subtract(scale, 1), width / 2);
  return (
    <Animated.View
      style={[styles.fill, { opacity, transform: [{ translateX: shift }, { scaleX: scale }] }]}
    />
  );
}

const styles = StyleSheet.create({
  gauge: { height: sweepStatusHeight, gap: space.xs },
  row: {
    height: lineHeight.readout,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.sm,
  },
  label: { ...type.tab, flexShrink: 1, color: colors.textMuted },
  value: { ...type.readout, color: colors.text },
  track: {
    height: sweepGaugeHeight,
    borderRadius: radius.pill,
    overflow: 'hidden',
    backgroundColor: colors.xpTrack,
  },
  fill: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.pill,
    backgroundColor: colors.text,
  },
  notch: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: `${SILHOUETTE_AT * 100}%`,
    width: stroke.strong,
    backgroundColor: colors.bg,
  },
});
