import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { PoolPlate } from '@/cards/PoolPlate';
import type { DrumCandidate } from '@/contract/mapPoints';
import { fadesAsOne } from '@/foundation/ui/fadesAsOne';
import { fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { monotonicNow } from '@/platform/clock/clock';
import { duration, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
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

/** How long the row stays after its last change, before it makes space for the name. */
const lingerMs = sweepDrum.outMs + 400;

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
  const { strip, shown, left, top, width, height, reduceMotion } = props;
  const { plates, litIndex, outIndexes, fixed } = drum;
  const hasEntered = useStripFade(strip, shown, fixed);
  const lefts = useMemo(() => drumPlateLefts(plates.length, width), [plates.length, width]);
  return (
    <Animated.View
      {...fadesAsOne}
      style={[styles.strip, { left, top, width, height, opacity: strip }]}
    >
      {plates.map((plate, index) => (
        <DrumSlot
          key={plate.taxonName}
          plate={plate}
          left={lefts[index] ?? 0}
          top={(height - sweepDrum.plate) / 2}
          lit={index === litIndex}
          out={hasEntered && outIndexes.includes(index)}
          reduceMotion={reduceMotion}
        />
      ))}
    </Animated.View>
  );
}

/** Fades the row in and out. Returns true once it has been completely visible. */
function useStripFade(strip: Animated.Value, shown: boolean, fixed: boolean): boolean {
  const [hasEntered, setEntered] = useState(false);
  const fixedAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    if (fixed) fixedAt.current = monotonicNow();
  }, [fixed]);
  useEffect(() => {
    const delay = Math.max(0, fixedAt.current + lingerMs - monotonicNow());
    const fade = shown
      ? fadeTo(strip, 1, sweepDrum.inMs)
      : fadeTo(strip, 0, { delay, dur: duration.base });
    return play(fade, () => {
      if (shown) setEntered(true);
    });
  }, [strip, shown]);
  useEffect(() => () => jumpTo(strip, 0).start(), [strip]);
  return hasEntered;
}

type SlotProps = {
  plate: DrumCandidate;
  left: number;
  top: number;
  /** The ring is on the plate. */
  lit: boolean;
  /** The plate is ruled out. */
  out: boolean;
  reduceMotion: boolean;
};

const DrumSlot = memo(function DrumSlot(props: SlotProps) {
  const { plate, left, top, lit, out, reduceMotion } = props;
  const hopMs = reduceMotion ? 0 : sweepDrum.hopMs;
  const ring = useFadeOn(lit, hopMs);
  const leaving = useFadeOn(out, out ? sweepDrum.outMs : hopMs);
  const opacity = leaving.interpolate({ inputRange: [0, 1], outputRange: [1, sweepDrum.outAlpha] });
  const translateY = reduceMotion ? 0 : Animated.multiply(leaving, sweepDrum.outDrop);
  return (
    <>
      <Animated.View style={[styles.ring, drumRingBox(left, top), { opacity: ring }]} />
      <Animated.View
        {...fadesAsOne}
        style={[styles.slot, { left, top, opacity, transform: [{ translateY }] }]}
      >
        <DrumPlate plate={plate} />
      </Animated.View>
    </>
  );
});

const DrumPlate = memo(function DrumPlate({ plate }: { plate: DrumCandidate }) {
  return <PoolPlate item={plate} side={sweepDrum.plate} background={colors.surface} />;
});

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
