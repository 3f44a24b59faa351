import type { FeatureCollection, Point } from 'geojson';
import type { LatLng } from '@/points/geo';
import { duration } from '@/tokens/layout';
import { MAP_READOUT } from '../explore/pointSign';
import { collectionOf, pointAt } from './collections';
import { easeOutCubic } from './halos';

/** The ring that bursts from a point which has just woken up; null once it is over. */
export function revivalFlashFrame(
  { lat, lng }: LatLng,
  startedAt: number,
  now: number,
): FeatureCollection<Point, { r: number; a: number }> | null {
  const u = (now - startedAt) / duration.reveal;
  if (u >= 1) return null;
  const { from, rise } = MAP_READOUT.revivalFlash;
  const eased = easeOutCubic(Math.max(0, u));
  return collectionOf(pointAt(lng, lat), { r: from + rise * eased, a: 1 - eased });
}
