import { memo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { TrackedView } from '@/platform/follow/TrackedView';
import { duration, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import {
  scanCharge,
  sweepAntennaAlpha,
  sweepAntennaEdge,
  sweepAntennaHeight,
  sweepAntennaWidth,
  sweepBladeWidth,
  sweepStepAlphas,
  sweepStepWidths,
  sweepTrailAlphas,
} from '@/tokens/sweep';

type Props = {
  width: number;
  frameHeight: number;
  pictureHeight: number;
  /** Height between the frame and the pad. */
  gapHeight: number;
  nameSlotHeight: number;
  corridorHeight: number;
  padHeight: number;
  sweepX: Animated.Value;
  /** Strength of the trail. Negative if the stroke goes to the left. */
  trail: Animated.Value;
  live: boolean;
  /** A fifth scan, which shines brighter. */
  bright: boolean;
};

const bandWidth = 14;
/**
 * Strength from which each band is visible. The second band starts later, which breaks the trail of
 * a fast stroke.
 */
const bandsFrom = [0, 0.5, 0.5, 0.7, 0.9];
const almost = 1e-3;

/** The trail is the same for strokes in both directions. */
function bandLevels(alpha: number, index: number) {
  const from = bandsFrom[index] ?? 0;
  const steps = from > 0 ? [from - almost, from, 1] : [0, 1];
  const levels = from > 0 ? [0, alpha * from, alpha] : [0, alpha];
  return {
    from: [...steps.map((at) => -at).reverse(), ...steps],
    to: [...[...levels].reverse(), ...levels],
  };
}

const looks = {
  usual: {
    ink: colors.sweepInk,
    blade: colors.sweepCore,
    steps: sweepStepAlphas,
    trail: sweepTrailAlphas.map(bandLevels),
    antennaTrail: sweepTrailAlphas,
  },
  bright: {
    ink: colors.sweepInkBright,
    blade: colors.sweepInkBright,
    steps: scanCharge.beam.stepAlphas,
    trail: scanCharge.beam.trailAlphas.map(bandLevels),
    antennaTrail: scanCharge.beam.trailAlphas,
  },
};

/** The beam that follows the finger: across the picture, down to a wide antenna on the pad. */
export const ScanSweepProbe = memo(function ScanSweepProbe(props: Props) {
  const { width, frameHeight, pictureHeight, gapHeight, nameSlotHeight, corridorHeight } = props;
  const { padHeight, sweepX, trail, live, bright } = props;
  const look = bright ? looks.bright : looks.usual;

  const padTop = frameHeight + gapHeight + nameSlotHeight + corridorHeight;
  const antennaTop = padTop + (padHeight - sweepAntennaHeight) / 2;
  const bar = { left: -sweepAntennaWidth / 2, width: sweepAntennaWidth };
  return (
    <Animated.View style={[styles.layer, { opacity: useFadeOn(live, duration.fast) }]}>
      <TrackedView value={sweepX} shift={width} style={styles.origin}>
        <TrackedView value={trail} flips style={styles.origin}>
          {look.trail.map((opacity, index) => (
            <TrackedView
              key={opacity.to[0]}
              value={trail}
              opacity={opacity}
              style={[
                styles.part,
                {
                  left: -bandWidth * (index + 1),
                  width: bandWidth,
                  height: pictureHeight,
                  backgroundColor: look.ink,
                },
              ]}
            />
          ))}
          {look.antennaTrail.map((opacity, index) => (
            <View
              key={opacity}
              style={[
                styles.part,
                {
                  left: -sweepAntennaWidth / 2 - bandWidth * (index + 1),
                  top: antennaTop,
                  width: bandWidth,
                  height: sweepAntennaHeight,
                  backgroundColor: look.ink,
                  opacity,
                },
              ]}
            />
          ))}
        </TrackedView>
        {sweepStepWidths.map((half, index) => (
          <View
            key={half}
            style={[
              styles.part,
              {
                left: -half,
                width: 2 * half,
                height: pictureHeight,
                backgroundColor: look.ink,
                opacity: look.steps[index],
              },
            ]}
          />
        ))}
        <View style={[styles.blade, { height: pictureHeight, backgroundColor: look.blade }]} />
        <View
          style={[
            styles.blade,
            {
              top: frameHeight,
              height: Math.max(0, antennaTop - frameHeight),
              backgroundColor: look.blade,
            },
          ]}
        />
        <View style={[styles.antenna, styles.edge, bar, { top: antennaTop + sweepAntennaEdge }]} />
        <View style={[styles.antenna, bar, { top: antennaTop }]} />
      </TrackedView>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
  origin: { position: 'absolute', top: 0, left: 0, width: 0 },
  part: { position: 'absolute', top: 0 },
  blade: { position: 'absolute', top: 0, left: -sweepBladeWidth / 2, width: sweepBladeWidth },
  antenna: {
    position: 'absolute',
    height: sweepAntennaHeight,
    borderRadius: radius.sm,
    backgroundColor: colors.action,
    opacity: sweepAntennaAlpha,
  },
  edge: { backgroundColor: colors.actionEdge },
});
