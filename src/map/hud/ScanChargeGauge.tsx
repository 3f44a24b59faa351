import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { radius } from '@/foundation/tokens/layout';
import { colors } from '@/foundation/tokens/palette';
import { scanCharge } from '@/foundation/tokens/sweep';
import type { Translate } from '@/i18n/translate';
import { ScanChargeRays } from './ScanChargeStar';
import { type ChargeTransition, useChargeLevels } from './useChargeLevels';

const { seg, star, starGap } = scanCharge;

const segmentsOf = (every: number) => Math.max(0, every - 1);

export function scanChargeGaugeHeight(every: number): number {
  const segments = segmentsOf(every);
  const column = segments * seg.height + Math.max(0, segments - 1) * seg.gap;
  return column + starGap + star.outer;
}

function scanChargeA11yLabel(t: Translate, lit: number, every: number): string {
  const label = t('fifthScan.a11yLit', { lit, every });
  return lit === every - 1 ? `${label}. ${t('fifthScan.a11yNextBright')}` : label;
}

type Props = {
  /** Scans counted in the cycle, of as many as it has. */
  lit: number;
  every: number;
  transition?: ChargeTransition;
};

/** The scan charge: a segment for each ordinary scan, under the star of the bright one. */
export const ScanChargeGauge = memo(function ScanChargeGauge(props: Props) {
  // Another cycle is another gauge, with no way between them to show.
  return <Gauge key={props.every} {...props} />;
});

function Gauge({ every, transition = 'snap', ...props }: Props) {
  const { t } = useTranslation();
  const segments = segmentsOf(every);
  const lit = Math.min(segments, Math.max(0, props.lit));
  const full = segments > 0 && lit === segments;
  const levels = useChargeLevels({ segments, lit, full }, transition);
  return (
    <View
      accessible
      role="img"
      aria-label={scanChargeA11yLabel(t, lit, every)}
      style={[styles.gauge, { height: scanChargeGaugeHeight(every) }]}
    >
      <View style={styles.star}>
        <ScanChargeRays size={star.outer} color={colors.xpTrack} />
        <Animated.View style={[styles.layer, { opacity: levels.raysLit }]}>
          <ScanChargeRays size={star.outer} color={colors.text} />
        </Animated.View>
        <Animated.View style={[styles.layer, { opacity: levels.brightRays }]}>
          <ScanChargeRays size={star.outer} color={colors.sweepInkBright} />
        </Animated.View>
        <View style={[styles.core, styles.dark]} />
        <Animated.View style={[styles.core, styles.bright, { opacity: levels.discFlash }]} />
      </View>
      {levels.lit.map((opacity, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place in the column
          key={index}
          style={[styles.segment, styles.dark, { bottom: index * (seg.height + seg.gap) }]}
        >
          <Animated.View style={[styles.fill, styles.lit, { opacity }]} />
          <Animated.View style={[styles.fill, styles.bright, { opacity: levels.flash[index] }]} />
        </View>
      ))}
    </View>
  );
}

const coreInset = (star.outer - star.core) / 2;

const styles = StyleSheet.create({
  gauge: { width: star.outer, pointerEvents: 'none' },
  star: { width: star.outer, height: star.outer },
  layer: StyleSheet.absoluteFill,
  core: {
    position: 'absolute',
    left: coreInset,
    top: coreInset,
    width: star.core,
    height: star.core,
    borderRadius: star.core / 2,
  },
  dark: { backgroundColor: colors.xpTrack },
  lit: { backgroundColor: colors.text },
  bright: { backgroundColor: colors.sweepInkBright },
  segment: {
    position: 'absolute',
    left: (star.outer - seg.width) / 2,
    width: seg.width,
    height: seg.height,
    borderRadius: radius.pill,
    overflow: 'hidden',
  },
  fill: StyleSheet.absoluteFill,
});
