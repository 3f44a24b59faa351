import { memo, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { nextFitFontSize } from '@/foundation/fitFontSize';
import { MeasuredCopy } from '@/foundation/ui/MeasuredCopy';
import { fadeTo } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { device } from '@/platform/device/device';
import { duration, radius, screenGutter } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

type Props<Track extends string> = {
  tracks: readonly Track[];
  value: Track;
  onChange: (track: Track) => void;
  label: (track: Track) => string;
};

/** Chooses what the album tab shows. All labels have one letter size, at which each fits its place. */
function Switch<Track extends string>({ tracks, value, onChange, label }: Props<Track>) {
  const labels = tracks.map(label);
  const { size, lines, done, report } = useSharedSize(labels);
  const letters = { fontSize: size, lineHeight: lines };
  return (
    <View role="tablist" style={styles.bar}>
      {tracks.map((track, index) => (
        <Segment
          key={track}
          label={labels[index] ?? ''}
          letters={letters}
          active={track === value}
          onPress={() => onChange(track)}
          onMeasured={done ? null : (measured, budget) => report(index, measured, budget)}
        />
      ))}
    </View>
  );
}
export const TrackSwitch = memo(Switch) as typeof Switch;

type Fitting = { key: string; size: number; done: boolean };
type Measure = { measured: number; budget: number };

function useSharedSize(labels: readonly string[]) {
  const { width } = useWindowDimensions();
  const scale = useFontScale();
  const start = type.tag.fontSize * scale;
  const key = JSON.stringify([labels, start, width]);
  const [latest, setFitting] = useState<Fitting>({ key, size: start, done: false });
  const fitting = latest.key === key ? latest : { key, size: start, done: false };
  const { size, done } = fitting;
  const [reports] = useState(() => new Map<string, Measure>());

  const report = (index: number, measured: number, budget: number) => {
    reports.set(`${key} ${size} ${index}`, { measured, budget });
    const all = labels.map((_, each) => reports.get(`${key} ${size} ${each}`));
    if (all.some((each) => !each)) return;
    const next = all.flatMap((each) => {
      const pixelRatio = device.pixelRatio();
      const floor = start * albumScreen.switch.labelMinScale;
      return each ? (nextFitFontSize({ current: size, floor, pixelRatio, ...each }) ?? []) : [];
    });
    reports.clear();
    setFitting(
      next.length > 0 ? { key, size: Math.min(...next), done: false } : { key, size, done: true },
    );
  };
  return { size, lines: lineHeight.tag * scale, done, report };
}

type SegmentProps = {
  label: string;
  letters: { fontSize: number; lineHeight: number };
  active: boolean;
  onPress: () => void;
  /** Wants to know how wide the label is, and how wide it may be; null once it fits. */
  onMeasured: ((measured: number, budget: number) => void) | null;
};

function Segment({ label, letters, active, onPress, onMeasured }: SegmentProps) {
  const [plate] = useState(() => new Animated.Value(active ? 1 : 0));
  const [budget, setBudget] = useState(0);
  useEffect(() => {
    const fade = fadeTo(plate, active ? 1 : 0, duration.fast);
    fade.start();
    return () => fade.stop();
  }, [plate, active]);
  return (
    <Press
      role="tab"
      aria-selected={active}
      label={label}
      drawnHeight={height - 2 * pad}
      style={styles.segment}
      onPress={onPress}
    >
      <View
        style={styles.face}
        onLayout={({ nativeEvent }) => setBudget(nativeEvent.layout.width - 2 * pad)}
      >
        <Animated.View style={[styles.plate, { opacity: plate }]} />
        <Text fixed numberOfLines={1} style={[styles.label, letters, active && styles.activeLabel]}>
          {label}
        </Text>
        {onMeasured && budget > 0 && (
          <MeasuredCopy
            key={`${letters.fontSize} ${budget}`}
            style={{ ...type.tag, ...letters }}
            onLayout={({ width }) => onMeasured(width, budget)}
          >
            {label}
          </MeasuredCopy>
        )}
      </View>
    </Press>
  );
}

const { height, pad } = albumScreen.switch;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height,
    padding: pad,
    marginTop: albumScreen.rowGap,
    marginHorizontal: screenGutter,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  segment: { flex: 1 },
  face: { height: height - 2 * pad, justifyContent: 'center', paddingHorizontal: pad },
  plate: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceHigh,
  },
  label: { ...type.tag, color: colors.textMuted, textAlign: 'center' },
  activeLabel: { color: colors.text },
});
