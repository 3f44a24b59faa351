import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, StyleSheet } from 'react-native';
import { silhouetteImageUrl } from '@/cards/assetUrls';
import { PreviewPlate } from '@/cards/PreviewPlate';
import { monogram, taxonDisplayName } from '@/cards/taxonNames';
import type { DrumCandidate } from '@/contract/mapPoints';
import { animateTo, fadeTo, jumpTo } from '@/foundation/ui/motion';
import { useLocaleStore } from '@/i18n/localeStore';
import { monotonicNow } from '@/platform/clock/clock';
import { duration, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { sweepDrum } from '@/tokens/sweep';
import { drumPlateLefts, drumRingBox } from './sweepLayout';
import type { DrumView } from './sweepRunStore';

type Props = {
  drum: DrumView | null;
  shown: boolean;
  /** How far the row is visible, from 0 to 1. */
  strip: Animated.Value;
  left: number;
  top: number;
  width: number;
  height: number;
  reduceMotion: boolean;
};

/** Time between the last change and the fade-out of the row, which makes space for the name. */
const lingerMs = 400;
const ease = Easing.inOut(Easing.ease);

/**
 * The row of creatures that the site may hold. A ring hops between them, and one after another is
 * ruled out.
 */
export const ScanSweepDrum = memo(function ScanSweepDrum(props: Props) {
  const { drum } = props;
  if (!drum || drum.plates.length === 0) return null;
  return <DrumStrip key={drum.plates.length} {...props} drum={drum} />;
});

function DrumStrip({ drum, ...props }: Props & { drum: DrumView }) {
  const { strip, left, top, width, height, reduceMotion } = props;
  const { plates } = drum;
  const { rings, outs } = useDrumLights(drum, strip, props.shown, reduceMotion);
  const lefts = useMemo(() => drumPlateLefts(plates.length, width), [plates.length, width]);
  return (
    <Animated.View style={[styles.strip, { left, top, width, height, opacity: strip }]}>
      {plates.map((plate, index) => (
        <DrumSlot
          key={plate.taxonName}
          plate={plate}
          left={lefts[index] ?? 0}
          top={(height - sweepDrum.plate) / 2}
          ring={rings[index] as Animated.Value}
          out={outs[index] as Animated.Value}
          reduceMotion={reduceMotion}
        />
      ))}
    </Animated.View>
  );
}

type SlotProps = {
  plate: DrumCandidate;
  left: number;
  top: number;
  /** Both from 0 to 1: the ring is on the plate, and the plate is ruled out. */
  ring: Animated.Value;
  out: Animated.Value;
  reduceMotion: boolean;
};

const DrumSlot = memo(function DrumSlot(props: SlotProps) {
  const { plate, left, top, ring, out, reduceMotion } = props;
  const opacity = out.interpolate({ inputRange: [0, 1], outputRange: [1, sweepDrum.outAlpha] });
  const translateY = reduceMotion ? 0 : Animated.multiply(out, sweepDrum.outDrop);
  return (
    <>
      <Animated.View style={[styles.ring, drumRingBox(left, top), { opacity: ring }]} />
      <Animated.View style={[styles.slot, { left, top, opacity, transform: [{ translateY }] }]}>
        <DrumPlate plate={plate} />
      </Animated.View>
    </>
  );
});

const DrumPlate = memo(function DrumPlate({ plate }: { plate: DrumCandidate }) {
  const { t } = useTranslation();
  const lang = useLocaleStore((state) => state.lang);
  const { taxonName, vernacularName, kind, silhouette, ownedCopies } = plate;
  const owned = ownedCopies > 0;
  return (
    <PreviewPlate
      look="field"
      side={sweepDrum.plate}
      background={colors.surface}
      silhouetteUrl={silhouetteImageUrl(silhouette, sweepDrum.plate)}
      hatched={kind !== 'CONFIRMED'}
      tint={owned ? colors.text : colors.silhouetteShadow}
      monogram={owned ? monogram(taxonName) : '?'}
      accessibilityLabel={
        owned
          ? taxonDisplayName({ name: taxonName, vernacularName }, lang).primary
          : t('map.pool.unknownA11y')
      }
    />
  );
});

type Lights = { rings: Animated.Value[]; outs: Animated.Value[] };

/** The state that the row has already animated. */
type Followed = {
  everShown: boolean;
  visible: boolean;
  lit: number | null;
  out: readonly number[];
  settledAt: number | null;
  fadeOut: Animated.CompositeAnimation | null;
};

function useDrumLights(
  drum: DrumView,
  strip: Animated.Value,
  shown: boolean,
  reduceMotion: boolean,
): Lights {
  const [lights] = useState<Lights>(() => ({
    rings: drum.plates.map(() => new Animated.Value(0)),
    outs: drum.plates.map(() => new Animated.Value(0)),
  }));
  const followed = useRef<Followed>({
    everShown: false,
    visible: false,
    lit: null,
    out: [],
    settledAt: null,
    fadeOut: null,
  }).current;
  const { litIndex, outIndexes, fixed } = drum;

  useEffect(() => {
    if (!shown && !followed.visible) return;
    const fadeMs = reduceMotion ? reveal.reduceMotionFadeMs : sweepDrum.inMs;
    const first = shown && !followed.everShown;
    if (first) {
      followed.everShown = true;
      followed.lit = litIndex;
      for (const [index, ring] of lights.rings.entries()) {
        jumpTo(ring, index === litIndex ? 1 : 0).start();
      }
    }
    if (shown && !followed.visible) {
      followed.visible = true;
      followed.fadeOut?.stop();
      fadeTo(strip, 1, fadeMs).start();
    }
    const entranceMs = first ? fadeMs : 0;
    const changesMs = Math.max(
      hop(lights, followed, litIndex, reduceMotion),
      putOut(lights, followed, outIndexes, { entranceMs, reduceMotion }),
      entranceMs,
    );
    if (!fixed) followed.settledAt = null;
    else followed.settledAt ??= monotonicNow() + changesMs;

    if (shown) return;
    followed.visible = false;
    followed.fadeOut?.stop();
    const until = followed.settledAt === null ? 0 : followed.settledAt + lingerMs;
    const step = {
      delay: Math.max(0, until - monotonicNow()),
      dur: duration.base,
    };
    followed.fadeOut = fadeTo(strip, 0, step);
    followed.fadeOut.start();
  }, [lights, strip, followed, shown, litIndex, outIndexes, fixed, reduceMotion]);

  useEffect(
    () => () => {
      followed.fadeOut?.stop();
      jumpTo(strip, 0).start();
    },
    [followed, strip],
  );
  return lights;
}

/** Both functions return the duration of their animation. */
function hop({ rings }: Lights, followed: Followed, lit: number, reduceMotion: boolean): number {
  if (followed.lit === lit) return 0;
  const [from, to] = [rings[followed.lit ?? -1], rings[lit]];
  followed.lit = lit;
  const step = { delay: 0, dur: reduceMotion ? 0 : sweepDrum.hopMs };
  if (from) animateTo(from, step, { toValue: 0, easing: ease }).start();
  if (to) animateTo(to, step, { easing: ease }).start();
  return step.dur;
}

type OutTimes = { entranceMs: number; reduceMotion: boolean };

function putOut(
  { outs }: Lights,
  followed: Followed,
  out: readonly number[],
  { entranceMs, reduceMotion }: OutTimes,
): number {
  const before = followed.out;
  followed.out = out;
  let changesMs = 0;
  for (const [index, level] of outs.entries()) {
    const isOut = out.includes(index);
    if (isOut === before.includes(index)) continue;
    const step = isOut
      ? { delay: entranceMs, dur: sweepDrum.outMs }
      : { delay: 0, dur: reduceMotion ? 0 : sweepDrum.hopMs };
    fadeTo(level, isOut ? 1 : 0, step).start();
    if (isOut) changesMs = step.delay + step.dur;
  }
  return changesMs;
}

const styles = StyleSheet.create({
  strip: { position: 'absolute', pointerEvents: 'none' },
  ring: {
    position: 'absolute',
    borderWidth: sweepDrum.ring,
    borderColor: colors.text,
    borderRadius: radius.md + sweepDrum.ringGap + sweepDrum.ring,
  },
  slot: { position: 'absolute' },
});
