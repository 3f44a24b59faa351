import type {
  PointPaleo,
  PointPreview,
  PointRefresh,
  PoolEntry,
  ReadState,
  SiteReading,
} from '@/contract/mapPoints';
import type { MarkerPoint } from './reach';

// Complete objects for tests. Each test passes only the fields it is about.

export const testPaleo = (rest: Partial<PointPaleo> = {}): PointPaleo => ({
  hasGeology: true,
  epochKey: 'JURASSIC',
  epochName: 'Jurassic',
  epochTopMa: 145,
  epochBottomMa: 201,
  hasConfirmedNearby: false,
  environment: 'MARINE_SHALLOW',
  unitId: 'unit',
  rockKey: 'LIMESTONE',
  drift: null,
  radiusMeters: 500,
  ...rest,
});

export const testReading = (state: ReadState, rest: Partial<SiteReading> = {}): SiteReading => ({
  state,
  candidateCount: 3,
  completedCount: 0,
  samplesCollected: 0,
  samplesRequired: 3,
  scanCount: 0,
  lastScanAt: null,
  tidal: false,
  ...rest,
});

export const testRefresh = (rest: Partial<PointRefresh> = {}): PointRefresh => ({
  depleted: false,
  available: false,
  cause: null,
  revivalReason: null,
  coverageShare: null,
  passes: 0,
  nextThresholdPasses: 3,
  passesToNext: 3,
  metersToNext: 900,
  refreshCount: 0,
  lastCause: null,
  ...rest,
});

export const testCreature = (taxonName: string, rest: Partial<PoolEntry> = {}): PoolEntry => ({
  taxonName,
  vernacularName: null,
  kind: 'CONFIRMED',
  silhouette: null,
  ownedCopies: 0,
  ...rest,
});

export const testPreview = (rest: Partial<PointPreview> = {}): PointPreview => ({
  next: null,
  pool: [],
  poolTotal: 0,
  poolNew: null,
  lowTide: null,
  ...rest,
});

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
