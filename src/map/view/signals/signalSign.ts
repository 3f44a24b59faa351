import type { Feature, FeatureCollection, Point } from 'geojson';
import { eras } from '@/cards/eras';
import type { MapPoint, ReadState } from '@/contract/mapPoints';
import { clamp01 } from '@/foundation/clamp01';
import { duration, mapPoint } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { MAP_READOUT, type PointSignProperties, readoutEra } from '../../explore/pointSign';
import { emptyFeatureCollection, geoJsonFeature, geoJsonPoint } from '../collections';
import { easeOutCubic, grownAt, popInRadius } from '../halos';
import { SIGNAL_GLYPH, SIGNAL_GLYPH_DIM } from '../mapImageNames';

const { disc, pulse, still: stillRing, appear } = mapPoint.signal;
const { edge, targetRing, disc: plainDisc } = MAP_READOUT.point;

export const SIGNAL_HIT_R = signalOuterEdge(true);
export const SIGNAL_GLOW_R = MAP_READOUT.glow.r + disc - plainDisc;
export const SIGNAL_BADGE_OFFSET = disc * Math.SQRT1_2;

/** One strong signal on the map. All times are monotonic, in milliseconds. */
export type SignalEntry = {
  signalId: string;
  pointId: string;
  lng: number;
  lat: number;
  props: PointSignProperties;
  /** When the sign starts to pop in; null if it appears without animation. */
  appearAt: number | null;
  /** Offset of the pulse within its period. */
  phaseMs: number;
  pulseFrom: number;
  leaveAt: number | null;
};

/** A completely read point is drawn as an ordinary one, even if it still has a signal. */
export function isStrongSignalSign(point: MapPoint, readState: ReadState): boolean {
  return Boolean(point.signal) && readState !== 'COMPLETED';
}

export function signalOuterEdge(emphasised: boolean): number {
  return disc + (emphasised ? targetRing : edge);
}

/** The properties of a larger sign that always shows its era. */
export function signalSignProperties(
  point: MapPoint,
  props: PointSignProperties,
): PointSignProperties {
  const era = readoutEra(point.paleo);
  const isDim = era === eras.UNKNOWN;
  const emphasised = props.sel === 1 || props.goal === 1;
  return {
    ...props,
    sig: 1,
    ink: isDim ? colors.textMuted : era.ink,
    locality: 0,
    area: 0,
    discR: disc,
    discInk: isDim ? colors.surfaceHigh : era.ink,
    strokeW: emphasised ? targetRing : edge,
    strokeInk: emphasised ? colors.action : colors.mapMarkerHalo,
    outerR: signalOuterEdge(emphasised),
    shadow: 1,
    glyph: isDim ? SIGNAL_GLYPH_DIM : SIGNAL_GLYPH,
    gift: point.signal?.gift === true ? 1 : 0,
    flag: 0,
  };
}

export function signalAppearAt(t: number): { discR: number; glyphOp: number } {
  const discR = popInRadius(clamp01(t), disc, appear.overshoot);
  return { discR, glyphOp: clamp01(t / grownAt) };
}

/** Shrinks to the size of an ordinary sign, then fades out. */
export function signalLeaveAt(t: number): { discR: number; glyphOp: number; discOp: number } {
  const share = clamp01(t);
  return {
    discR: disc + (plainDisc - disc) * easeOutCubic(share),
    glyphOp: 1 - share,
    discOp: share < 0.5 ? 1 : 1 - (share - 0.5) / 0.5,
  };
}

export const modulo = (value: number, period: number) => ((value % period) + period) % period;

/** The ring that expands from a sign; null in the pause between two pulses. */
export function signalPulseAt(
  { phaseMs, pulseFrom }: Pick<SignalEntry, 'phaseMs' | 'pulseFrom'>,
  outerR: number,
  now: number,
): { r: number; op: number } | null {
  if (now < pulseFrom) return null;
  const ms = modulo(now - phaseMs, pulse.periodMs);
  if (ms >= pulse.travelMs) return null;
  const e = easeOutCubic(ms / pulse.travelMs);
  return {
    r: outerR + pulse.rise * e,
    op: pulse.opacityFrom + (pulse.opacityTo - pulse.opacityFrom) * e,
  };
}

type SignalShape = PointSignProperties & {
  glyphOp: number;
  discOp: number;
  /** Another sign covers this one, so only its disc is drawn. */
  behind: 0 | 1;
};
type SignalRing = { ink: string; r: number; op: number };

function shapeOf({ appearAt, leaveAt }: SignalEntry, now: number | null) {
  const whole = { discR: disc, glyphOp: 1, discOp: 1 };
  if (leaveAt !== null) {
    const t = now === null ? 1 : (now - leaveAt) / duration.base;
    return t < 1 ? signalLeaveAt(t) : null;
  }
  if (now === null || appearAt === null) return whole;
  return { ...whole, ...signalAppearAt((now - appearAt) / appear.ms) };
}

const nothingBehind: ReadonlySet<string> = new Set();

/**
 * The signs at this time. If `now` is null, they are shown without animation, and leaving ones are
 * omitted.
 */
export function signalFrame(
  entries: readonly SignalEntry[],
  now: number | null,
  behind = nothingBehind,
): FeatureCollection<Point, SignalShape> {
  const features: Feature<Point, SignalShape>[] = [];
  for (const entry of entries) {
    const shape = shapeOf(entry, now);
    if (!shape) continue;
    const { strokeW, outerR } = entry.props;
    const scale = Math.min(1, shape.discR / disc);
    const isBehind = behind.has(entry.signalId);
    const sign: SignalShape = {
      ...entry.props,
      ...shape,
      strokeW: strokeW * scale,
      outerR: shape.discR + (outerR - disc) * scale,
      glyphOp: isBehind ? 0 : shape.glyphOp,
      behind: isBehind ? 1 : 0,
    };
    features.push(geoJsonFeature(geoJsonPoint(entry.lng, entry.lat), sign));
  }
  return { type: 'FeatureCollection', features };
}

/** The time at which all signs have finished their animation. */
export function signalsSettleAt(entries: readonly SignalEntry[]): number {
  const ends = entries.map(({ appearAt, leaveAt }) =>
    leaveAt === null ? (appearAt ?? 0) + appear.ms : leaveAt + duration.base,
  );
  return Math.max(0, ...ends);
}

/** The rings around the signs: at this time, or static if motion is reduced. */
export function signalRings(
  entries: readonly SignalEntry[],
  now: number | 'still',
): FeatureCollection<Point, SignalRing> {
  const features: Feature<Point, SignalRing>[] = [];
  for (const entry of entries) {
    const { ink, outerR } = entry.props;
    if (entry.leaveAt !== null) continue;
    const ring =
      now === 'still'
        ? { r: outerR + stillRing.gap, op: stillRing.opacity }
        : signalPulseAt(entry, outerR, now);
    if (!ring) continue;
    features.push(geoJsonFeature(geoJsonPoint(entry.lng, entry.lat), { ink, ...ring }));
  }
  return features.length > 0 ? { type: 'FeatureCollection', features } : emptyFeatureCollection;
}
