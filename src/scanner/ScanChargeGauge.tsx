import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { lookInk } from '@/foundation/lookColors';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { sceneTint } from '@/foundation/sceneTint';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import type { Translate } from '@/i18n/translate';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { scanCharge } from '@/tokens/sweep';
import { ScanChargeRays } from './ScanChargeStar';
import { useBreath, useFifthFlash, useFifthScans } from './useChargeFlash';

const { seg, star, starGap } = scanCharge;

const segmentsOf = (every: number) => Math.max(0, every - 1);

export function scanChargeGaugeHeight(every: number): number {
  const segments = segmentsOf(every);
  const column = segments * seg.height + Math.max(0, segments - 1) * seg.gap;
  return column + starGap + star.outer;
}

export function scanChargeA11yLabel(t: Translate, lit: number, every: number): string {
  const label = t('fifthScan.a11yLit', { lit, every });
  return lit === every - 1 ? `${label}. ${t('fifthScan.a11yNextBright')}` : label;
}

type Props = {
  /** Number of scans so far in a cycle of `every` scans. */
  lit: number;
  every: number;
  /** `body` uses the colours of the scanner's look. `loading` is empty. */
  tone: 'plain' | 'body' | 'loading';
  ink?: string;
  /** True if the next scan is the fifth scan. */
  expectFifth?: boolean;
  breathe?: boolean;
  /**
   * How a change is animated: not at all, as a segment that lights up, or as the fifth scan.
   */
  transition?: 'snap' | 'ignite' | 'fifth';
  /** False if a parent has a label that includes the charge. */
  accessible?: boolean;
};

/** The scan charge: one segment for each ordinary scan, below the star of the fifth scan. */
export const ScanChargeGauge = memo(function ScanChargeGauge(props: Props) {
  // Remount if the cycle length changes, because the segments cannot be animated to a different
  // number.
  return <Gauge key={props.every} {...props} />;
});

function Gauge(props: Props) {
  const { every, tone, ink, expectFifth = false, breathe = true, transition = 'snap' } = props;
  const { accessible = true } = props;
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const loading = tone === 'loading';
  const segments = segmentsOf(every);
  const lit = loading ? 0 : Math.min(segments, Math.max(0, props.lit));
  const full = segments > 0 && lit === segments;
  const bright = !loading && expectFifth;

  const isFifth = transition === 'fifth';
  const fadeMs = transition === 'snap' ? 0 : scanCharge.igniteMs;
  // With reduced motion there is no flash, so the full gauge stays visible for a moment.
  const fade = [fadeMs, isFifth && reduceMotion ? scanCharge.flash.holdMs : 0] as const;
  const fifths = useFifthScans(lit, isFifth);
  const rays = useFadeOn(full, ...fade);
  const brightness = useFadeOn(bright, ...fade);
  const flash = useFifthFlash(fifths, segments);
  const breath = useBreath(breathe && full && !bright && !reduceMotion);

  const own = tone === 'body' && ink ? ink : null;
  const litInk = own ?? colors.text;
  const darkInk = own ? sceneTint(own, lookInk.trackOpacity) : colors.xpTrack;
  const spoken = accessible && !loading;
  return (
    <View
      {...(spoken
        ? { accessible: true, role: 'img', 'aria-label': scanChargeA11yLabel(t, lit, every) }
        : { 'aria-hidden': true })}
      style={[styles.gauge, { height: scanChargeGaugeHeight(every) }]}
    >
      <View style={styles.star}>
        <ScanChargeRays size={star.outer} color={darkInk} />
        <Animated.View style={[styles.layer, { opacity: Animated.multiply(rays, breath) }]}>
          <ScanChargeRays size={star.outer} color={litInk} />
        </Animated.View>
        {[brightness, flash].map((opacity, index) => (
          <Animated.View key={index === 0 ? 'bright' : 'flash'} style={[styles.layer, { opacity }]}>
            <ScanChargeRays size={star.outer} color={colors.sweepInkBright} />
          </Animated.View>
        ))}
        <View style={[styles.core, { backgroundColor: darkInk }]} />
        <Animated.View style={[styles.core, styles.bright, { opacity: flash }]} />
        <Animated.View style={[styles.core, styles.ring, { opacity: brightness }]} />
      </View>
      {Array.from({ length: segments }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: segments are identified by position
        <Segment key={index} {...{ index, fifths, fade, litInk, darkInk }} lit={index < lit} />
      ))}
    </View>
  );
}

type SegmentProps = {
  /** Counted from the bottom. */
  index: number;
  lit: boolean;
  fifths: number;
  /** Duration and delay, in milliseconds. */
  fade: readonly [number, number];
  litInk: string;
  darkInk: string;
};

function Segment({ index, lit, fifths, fade, litInk, darkInk }: SegmentProps) {
  const place = { bottom: index * (seg.height + seg.gap), backgroundColor: darkInk };
  const flash = useFifthFlash(fifths, index);
  return (
    <View style={[styles.segment, place]}>
      <Animated.View
        style={[styles.fill, { backgroundColor: litInk, opacity: useFadeOn(lit, ...fade) }]}
      />
      <Animated.View style={[styles.fill, styles.bright, { opacity: flash }]} />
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
  bright: { backgroundColor: colors.sweepInkBright },
  ring: { borderWidth: star.rayStroke, borderColor: colors.sweepInkBright },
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
