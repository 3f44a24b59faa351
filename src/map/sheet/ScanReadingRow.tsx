import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { animateTo, cycle, fadeTo, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { useLang } from '@/i18n/localeStore';
import { monotonicNow } from '@/platform/clock/clock';
import { SWEEP_RUNNER_RATIO, sweepSecondsText } from '@/scan/mapSweepTiming';
import { duration, eraStripHeight, keySlot, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  /** "latch": the response has arrived, and the display stops. */
  phase: 'sweep' | 'latch';
  /** Monotonic time in milliseconds. */
  startedAt: number;
};

const readEveryMs = 100;

/**
 * The progress of a running scan, in step with the sweep on the map. Hidden from screen readers,
 * because the button announces it.
 */
export function ScanReadingRow({ phase, startedAt }: Props) {
  const { t } = useTranslation();
  return (
    <View aria-hidden style={styles.plate}>
      <FadeIn ms={duration.fast} style={styles.content}>
        <View style={styles.texts}>
          <Text style={styles.label} numberOfLines={1}>
            {t('scan.report.sweepLabel')}
          </Text>
          <SweepSeconds key={startedAt} phase={phase} startedAt={startedAt} />
        </View>
        <SweepTrack phase={phase} />
      </FadeIn>
    </View>
  );
}

function SweepSeconds({ phase, startedAt }: Props) {
  const { t } = useTranslation();
  const lang = useLang();
  const [elapsed, setElapsed] = useState(() => monotonicNow() - startedAt);

  useEffect(() => {
    const read = () => setElapsed(monotonicNow() - startedAt);
    read();
    if (phase === 'latch') return;
    const timer = setInterval(read, readEveryMs);
    return () => clearInterval(timer);
  }, [phase, startedAt]);

  const value = sweepSecondsText(elapsed, lang);
  return <Text style={styles.seconds}>{t('scan.report.sweepSeconds', { value })}</Text>;
}

function SweepTrack({ phase }: Pick<Props, 'phase'>) {
  const reduceMotion = useReduceMotion();
  const [width, setWidth] = useState(0);
  const progress = useRef(new Animated.Value(0)).current;
  const runnerOpacity = useRef(new Animated.Value(1)).current;

  useEffect(() => {
    if (reduceMotion) return;
    const motion =
      phase === 'sweep'
        ? cycle(progress, duration.scanSweep)
        : Animated.parallel([
            animateTo(progress, { delay: 0, dur: duration.base }),
            fadeTo(runnerOpacity, 0, duration.base, Easing.linear),
          ]);
    return play(motion);
  }, [phase, reduceMotion, progress, runnerOpacity]);

  const runner = width * SWEEP_RUNNER_RATIO;
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [0, width - runner] });
  return (
    <View style={styles.track} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {reduceMotion ? (
        <View style={styles.runner} />
      ) : (
        <Animated.View
          style={[
            styles.runner,
            { width: runner, opacity: runnerOpacity, transform: [{ translateX }] },
          ]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    minHeight: keySlot,
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.key,
    backgroundColor: colors.surfaceMuted,
  },
  content: { gap: space.sm },
  texts: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: space.md,
  },
  label: { ...type.micro, flexShrink: 1, color: colors.textMuted },
  seconds: { ...type.readoutSm, color: colors.textMuted },
  track: { height: eraStripHeight, overflow: 'hidden', backgroundColor: colors.progressTrack },
  runner: { height: eraStripHeight, backgroundColor: colors.textDim },
});
