import { dominantEra, pickAge } from '@/cards/cardAge';
import { type EraToken, eras } from '@/cards/eras';
import type { MapPoint, PointPaleo, ReadState, SiteReading } from '@/contract/mapPoints';
import { pointRevived, type RevivalReason, revivalReasonOf } from '@/points/reach';
import { mapPoint, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

const { disc, emptyRing, badge, shadow, cluster } = mapPoint;
/** Badges are placed on the diagonals of a sign. */
const diagonal = badge.distance * Math.SQRT1_2;

/** Sizes and colours of the signs on the map, in pixels. */
export const MAP_READOUT = {
  point: {
    disc,
    edge: mapPoint.edge,
    targetRing: mapPoint.targetRing,
    emptyDisc: disc - emptyRing,
    emptyRing,
  },
  locality: mapPoint.locality,
  glow: { r: mapPoint.glow, color: colors.mapTargetGlow },
  glyph: mapPoint.glyph,
  reading: { r: 2.5, rSelected: 3.2 },
  shadow: { color: colors.mapMarkerShadow, blur: shadow.blur, translate: [0, shadow.dy] },
  breath: { periodMs: 5200, rise: 15, opacityFrom: 0.18, opacityTo: 0.04, blur: 0.42 },
  range: { width: 1.5, opacity: 0.5, dash: 3 },
  area: {
    secondRingOffset: 5.5,
    band: { width: 6, widthSelected: 8 },
    bandSecond: { width: 5.5 },
    breathWidth: 10,
    breathBlur: 6,
    readingScrim: { r: 7, rSelected: 8.5 },
    tapFillOpacity: 0.01,
    ringSteps: 128,
    minRadiusPx: 40,
    ringWidth: stroke.strong,
    secondRing: { width: stroke.base, opacity: 0.77 },
  },
  cluster: {
    strokeWidth: 2,
    textSize: cluster.text,
    radiusSteps: { base: cluster.base, z11: cluster.z11, z14: cluster.z14, z17: cluster.z17 },
  },
  revival: { offset: [diagonal, -diagonal], scrimR: badge.r, dotR: 2.5 },
  tide: { offset: [-diagonal, -diagonal], scrimR: badge.r },
  flag: { offset: [diagonal, diagonal], scrimR: badge.r },
  revivalFlash: { from: 21, rise: 30, width: 2 },
} as const;

/**
 * The properties that the map layers read from one sign. Flags are 0 and 1, because styles compare
 * numbers.
 */
export type PointSignProperties = {
  id: string;
  ink: string;
  inkGround: string;
  stratum: 0 | 1;
  locality: 0 | 1;
  sel: 0 | 1;
  goal: 0 | 1;
  discR: number;
  discInk: string;
  strokeW: number;
  strokeInk: string;
  outerR: number;
  shadow: 0 | 1;
  glyph: '' | 'glyph-help' | 'glyph-more' | 'glyph-check' | 'glyph-radio' | 'glyph-radio-dim';
  area: 0 | 1;
  radiusM: number;
  readState: ReadState;
  revival: '' | RevivalReason | 'alive';
  tidal: 0 | 1;
  sig: 0 | 1;
  flag: 0 | 1;
  gift?: 0 | 1;
};

export type PointSignView = {
  readState: ReadState;
  selected: boolean;
  goal: boolean;
  drawAsField: boolean;
};

const flagOf = (value: unknown): 0 | 1 => (value ? 1 : 0);

export function readoutEra(paleo: PointPaleo | null | undefined): EraToken {
  if (!paleo?.hasGeology) return eras.UNKNOWN;
  const key = paleo.epochKey?.toUpperCase();
  if (key && Object.hasOwn(eras, key)) return eras[key as keyof typeof eras];
  return dominantEra(pickAge(paleo.epochBottomMa, paleo.epochTopMa));
}

const rank: Record<ReadState, number> = { NOT_STARTED: 0, OPEN: 1, COMPLETED: 2 };

/** Returns the more advanced of two readings: the server's, and the one stored after a scan. */
export function mergeReading(
  reading: SiteReading | null | undefined,
  remembered: SiteReading | null | undefined,
): SiteReading | null {
  if (!remembered) return reading ?? null;
  return reading && rank[reading.state] > rank[remembered.state] ? reading : remembered;
}

export function readoutState(
  point: MapPoint,
  remembered: SiteReading | null | undefined,
): ReadState {
  return mergeReading(point.reading, remembered)?.state ?? 'NOT_STARTED';
}

export function groundInk(state: ReadState, ink: string): string {
  return state === 'COMPLETED' ? colors.mapReadInk : ink;
}

export function isAreaSign(placement: string): boolean {
  return placement === 'TERRAIN';
}

type SignEdge = { stratum: boolean; completed: boolean; target: boolean };

export function discOuterEdge({ stratum, completed, target }: SignEdge): number {
  const { point } = MAP_READOUT;
  if (!stratum) return point.emptyDisc + (target ? point.targetRing : point.emptyRing);
  if (target) return point.disc + point.targetRing;
  return completed ? point.disc : point.disc + point.edge;
}

/** The radius at which a point's pulsing halo begins. */
export function scrimOuterEdge(hasLocality: boolean, selected: boolean): number {
  const { locality } = MAP_READOUT;
  return hasLocality
    ? locality.r + locality.width
    : discOuterEdge({ stratum: true, completed: false, target: selected });
}

export function areaBandOuterEdge(hasLocality: boolean, selected: boolean): number {
  const { band, bandSecond, secondRingOffset } = MAP_READOUT.area;
  const first = (selected ? band.widthSelected : band.width) / 2;
  return hasLocality ? Math.max(first, secondRingOffset + bandSecond.width / 2) : first;
}

export function mapReadoutProperties(point: MapPoint, view: PointSignView): PointSignProperties {
  const { paleo, refresh } = point;
  const { selected, goal } = view;
  const eraInk = readoutEra(paleo).ink;
  const revived = pointRevived(point);
  // A completed site that can be read again is shown as open.
  const state = view.readState === 'COMPLETED' && revived ? 'OPEN' : view.readState;
  const completed = state === 'COMPLETED';
  const unreadInk = state === 'OPEN' ? colors.mapOpenInk : eraInk;
  const ink = completed ? colors.mapReadInk : unreadInk;
  const stratum = !paleo || paleo.hasGeology;
  const target = selected || goal;
  const sizes = MAP_READOUT.point;
  const plainStroke = completed ? 0 : sizes.edge;
  const stratumStroke = target ? sizes.targetRing : plainStroke;
  const plainGlyph = state === 'OPEN' ? 'glyph-more' : 'glyph-help';
  const stratumGlyph = completed ? 'glyph-check' : plainGlyph;

  return {
    id: point.id,
    ink,
    inkGround: groundInk(state, eraInk),
    stratum: flagOf(stratum),
    locality: flagOf(paleo?.hasConfirmedNearby),
    sel: flagOf(selected),
    goal: flagOf(goal && !selected),
    discR: stratum ? sizes.disc : sizes.emptyDisc,
    discInk: stratum ? ink : colors.mapMarkerHalo,
    strokeW: stratum ? stratumStroke : sizes.emptyRing,
    strokeInk: target ? colors.action : stratum ? colors.mapMarkerHalo : ink,
    outerR: discOuterEdge({ stratum, completed, target }),
    shadow: flagOf(!(completed && stratum)),
    glyph: stratum ? stratumGlyph : '',
    area: flagOf(view.drawAsField && isAreaSign(point.placement)),
    radiusM: point.radiusMeters,
    readState: view.readState,
    revival: revived ? (revivalReasonOf(refresh) ?? 'alive') : '',
    tidal: flagOf(point.reading?.tidal),
    sig: 0,
    flag: flagOf(point.firstFinder?.mapFlag),
  };
}
