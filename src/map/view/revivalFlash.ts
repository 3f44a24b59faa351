import type { FeatureCollection, Point } from 'geojson';
import type { LatLng } from '@/contract/calls';
import { duration } from '@/tokens/layout';
import { MAP_READOUT } from '../explore/pointSign';
import { collectionOf, pointAt } from './collections';
import { easeOutCubic } from './halos';

/** The ring that expands from a point that has just revived; null once it has ended. */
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
