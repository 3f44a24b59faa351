import { memo, type ReactNode, useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { FitText } from '@/foundation/ui/FitText';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { TrackedView } from '@/platform/follow/TrackedView';
import { duration, radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import {
  sweepCombMajorEvery,
  sweepCombMajorHeight,
  sweepCombTickHeight,
  sweepCombTicks,
  sweepGrainWindow,
} from '@/tokens/sweep';
import type { PadSlotLine } from './sweepTexts';

type Props = {
  width: number;
  height: number;
  sweepX: Animated.Value;
  /** Highlights the pad to show where to sweep. */
  hint: boolean;
  slot: PadSlotLine | null;
  /** Buttons that replace the comb, which is the row of ticks on the pad. */
  actions?: ReactNode;
  /** 0 to 1: the comb fades out when the find has locked on. */
  handoff: Animated.Value;
};

/**
 * The strip that the player sweeps with a finger. It only draws: `useSweepTouches` also handles
 * touches around it.
 */
export const ScanSweepPad = memo(function ScanSweepPad(props: Props) {
  const { width, height, sweepX, hint, slot, actions, handoff } = props;
  const largeLetters = useFontScale() > 1;
  const light = useFadeOn(hint, hint ? duration.slow : duration.fast);
  return (
    <View style={[styles.pad, { width, height }]}>
      <Animated.View style={[styles.layer, styles.light, { opacity: light }]} />
      <Animated.View style={[styles.layer, { opacity: Animated.subtract(1, handoff) }]}>
        <Comb width={width} height={height} sweepX={sweepX} />
      </Animated.View>
      {actions && (
        <Animated.View style={[styles.actions, { opacity: handoff }]}>{actions}</Animated.View>
      )}
      {slot?.kind === 'line' && (
        <View style={[styles.slot, largeLetters && styles.closer]}>
          {slot.sign && <MoveSign />}
          <FitText style={styles.line}>{slot.text}</FitText>
        </View>
      )}
    </View>
  );
});

const reachOfLight = 1.5 * sweepGrainWindow;

/** Distance at which the probe lights up a mark, as a fraction of the width. */
const combWindow = (width: number): number =>
  width > 0 ? Math.min(0.5, reachOfLight / width) : 0.1;

type CombProps = Pick<Props, 'width' | 'height' | 'sweepX'>;

const Comb = memo(function Comb({ width, height, sweepX }: CombProps) {
  const ticks = useMemo(() => {
    const reach = combWindow(width);
    return Array.from({ length: sweepCombTicks }, (_, index) => {
      const at = (index + 0.5) / sweepCombTicks;
      const major = index % sweepCombMajorEvery === 0;
      const [w, h] = major
        ? [stroke.base, sweepCombMajorHeight]
        : [stroke.hair, sweepCombTickHeight];
      const box = { left: at * width - w / 2, top: (height - h) / 2, width: w, height: h };
      return { at, major, box, shine: { from: [at - reach, at, at + reach], to: [0, 1, 0] } };
    });
  }, [width, height]);
  return ticks.map(({ at, major, box, shine }) => (
    <View key={at} style={[styles.tick, major ? styles.major : styles.minor, box]}>
      <TrackedView value={sweepX} opacity={shine} style={styles.lit} />
    </View>
  ));
});

/** An icon for the movement to and fro. */
function MoveSign() {
  const head = space.sm;
  const width = 2 * (head + space.xs) + space.xxl;
  const middle = space.xs;
  return (
    <Svg width={width} height={head} aria-hidden>
      <Path
        d={`M0 ${middle}L${head} 0V${head}Z M${width} ${middle}L${width - head} 0V${head}Z`}
        fill={colors.text}
      />
      <Path
        d={`M${head + space.xs} ${middle}H${width - head - space.xs}`}
        stroke={colors.text}
        strokeWidth={stroke.strong}
      />
    </Svg>
  );
}

const styles = StyleSheet.create({
  pad: {
    borderRadius: radius.md,
    overflow: 'hidden',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  light: { backgroundColor: colors.surfaceMuted },
  actions: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.md,
    pointerEvents: 'box-none',
  },
  tick: { position: 'absolute' },
  major: { backgroundColor: colors.sweepRim },
  minor: { backgroundColor: colors.surfaceHigh },
  lit: { ...StyleSheet.absoluteFill, backgroundColor: colors.sweepInk },
  slot: {
    position: 'absolute',
    left: space.md,
    right: space.md,
    bottom: space.sm,
    alignItems: 'center',
    gap: space.sm,
    pointerEvents: 'none',
  },
  // Keeps the text close to the icon, so that a large font size does not push it under the probe.
  closer: { gap: space.xs },
  line: { ...type.bodyStrong, color: colors.textMuted, textAlign: 'center' },
});
