import type { FeatureCollection, Point } from 'geojson';
import { clamp01 } from '@/foundation/clamp01';
import { duration, mapPoint } from '@/tokens/layout';
import { featureCollection, geoJsonPoint } from '../collections';
import { popInRadius } from '../halos';
import type { MapSign } from '../mapSigns';

type FlagFrame = { discR: number; discOp: number; glyphOp: number };

const { appear } = mapPoint.flag;
const { r } = mapPoint.badge;

export function flagAppearMs(reduceMotion: boolean): number {
  return reduceMotion ? duration.fast : appear.ms;
}

/**
 * One frame of a first finder's flag that pops in beside its sign. With reduced motion it only
 * fades in.
 */
export function flagAppearAt(t: number, reduceMotion: boolean): FlagFrame {
  const share = clamp01(t);
  if (reduceMotion) return { discR: r, discOp: share, glyphOp: share };
  return { discR: popInRadius(share, r, appear.overshoot), discOp: 1, glyphOp: share };
}

export type FlagRun = {
  id: string;
  lng: number;
  lat: number;
  token: number;
  startedAt: number;
  reduceMotion: boolean;
};

export function flagAppearFrame(
  { lng, lat, startedAt, reduceMotion }: FlagRun,
  now: number,
): FeatureCollection<Point, FlagFrame> {
  const t = (now - startedAt) / flagAppearMs(reduceMotion);
  return featureCollection(geoJsonPoint(lng, lat), flagAppearAt(t, reduceMotion));
}

/**
 * The sign at which the flag pops in; null if the point is in a cluster or has another kind of
 * sign.
 */
export const flagSign = (unmerged: readonly MapSign[], pointId: string): MapSign | null =>
  unmerged.find(
    ({ props: { id, flag, sig, area } }) => id === pointId && flag === 1 && sig !== 1 && area !== 1,
  ) ?? null;
