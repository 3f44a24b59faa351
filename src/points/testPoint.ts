import { complete } from '@/contract/complete';
import {
  type PointPaleo,
  type PointPreview,
  type PointRefresh,
  type PoolEntry,
  pointPaleo,
  pointPreview,
  pointRefresh,
  poolEntry,
  type ReadState,
  type SiteReading,
  siteReading,
} from '@/contract/mapPoints';
import type { MarkerPoint } from './reach';

// Complete objects for tests. Each test passes only the fields it is about.

export const testPaleo = (rest: Partial<PointPaleo> = {}): PointPaleo =>
  complete(pointPaleo, {
    hasGeology: true,
    epochKey: 'JURASSIC',
    epochName: 'Jurassic',
    epochTopMa: 145,
    epochBottomMa: 201,
    environment: 'MARINE_SHALLOW',
    unitId: 'unit',
    rockKey: 'LIMESTONE',
    radiusMeters: 500,
    ...rest,
  });

export const testReading = (state: ReadState, rest: Partial<SiteReading> = {}): SiteReading =>
  complete(siteReading, {
    state,
    candidateCount: 3,
    completedCount: 0,
    samplesRequired: 3,
    ...rest,
  });

export const testRefresh = (rest: Partial<PointRefresh> = {}): PointRefresh =>
  complete(pointRefresh, { nextThresholdPasses: 3, passesToNext: 3, metersToNext: 900, ...rest });

export const testCreature = (taxonName: string, rest: Partial<PoolEntry> = {}): PoolEntry =>
  complete(poolEntry, { taxonName, kind: 'CONFIRMED', ...rest });

export const testPreview = (rest: Partial<PointPreview> = {}): PointPreview =>
  complete(pointPreview, rest);

/** The player's position in tests. A point is `north` metres from it. */
export const testPlace = { lat: 55.75, lng: 37.6 };
const metresPerDegree = 111_195;

export const testPoint = (
  id: string,
  { north = 0, ...rest }: Partial<MarkerPoint> & { north?: number } = {},
): MarkerPoint => ({
  id,
  lat: testPlace.lat + north / metresPerDegree,
  lng: testPlace.lng,
  placement: 'PLACE',
  radiusMeters: 40,
  distanceMeters: north,
  inRange: north <= 40,
  location: null,
  paleo: testPaleo(),
  reading: null,
  refresh: null,
  preview: null,
  readState: 'NOT_STARTED',
  ...rest,
});
