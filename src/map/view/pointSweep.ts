import type { FeatureCollection, Polygon } from 'geojson';
import type { LatLng } from '@/contract/calls';
import { distanceMetersApprox, isValidPosition, lngLatCircleRing } from '@/points/geo';
import { sweepEndsAtMs } from '@/scan/mapSweepTiming';
import { duration } from '@/tokens/layout';
import { emptyFeatureCollection, featureCollection } from './collections';
import { easeOutCubic } from './halos';

export type PointScanSweep = {
  startedAt: number;
  latchedAt: number | null;
  targetLat: number;
  targetLng: number;
  radiusM: number;
};

const periodMs = duration.scanSweep;
const leastRadiusM = 4;
const ringSteps = 88;

/**
 * The disc that expands from the player over the scanned point, repeated until the scan latches.
 */
export function pointSweepFrame(
  sweep: PointScanSweep | null,
  player: LatLng,
  now: number,
): FeatureCollection<Polygon, { opacity: number }> | null {
  if (!sweep) return null;
  const { startedAt, latchedAt, targetLat, targetLng, radiusM } = sweep;
  if (latchedAt !== null && now >= sweepEndsAtMs(startedAt, latchedAt, periodMs)) return null;
  const { lat, lng } = player;
  if (!isValidPosition(player) || now < startedAt) return emptyFeatureCollection;
  const u = ((now - startedAt) % periodMs) / periodMs;
  const reach = distanceMetersApprox(lat, lng, targetLat, targetLng) + radiusM;
  const radius = Math.max(leastRadiusM, easeOutCubic(u) * reach);
  const disc: Polygon = {
    type: 'Polygon',
    coordinates: [lngLatCircleRing(lat, lng, radius, ringSteps)],
  };
  // Start with full opacity: on the dark map, nothing else shows the scan.
  return featureCollection(disc, { opacity: 1 - u });
}
