import { complete } from '@/contract/complete';
import {
  type MapPoint,
  mapPoint,
  type PointPaleo,
  pointPaleo,
  type ReadState,
  type SiteReading,
  type StrongSignal,
} from '@/contract/mapPoints';
import { testPaleo, testReading } from '@/points/testPoint';

export type Origin = { lat: number; lng: number };

const metresPerDegree = 111_320;

/** The position this many metres north and east of the origin. */
export function placeFrom({ lat, lng }: Origin, north: number, east: number): Origin {
  const cosine = Math.cos((lat * Math.PI) / 180) || 1;
  return {
    lat: lat + north / metresPerDegree,
    lng: lng + east / (metresPerDegree * cosine),
  };
}

export const cretaceousSea = testPaleo({
  epochKey: 'CRETACEOUS',
  epochName: 'Cretaceous',
  epochTopMa: 66,
  epochBottomMa: 145,
  unitId: null,
  rockKey: null,
  radiusMeters: 40,
});

export const jurassicSea: PointPaleo = {
  ...cretaceousSea,
  epochKey: 'JURASSIC',
  epochName: 'Jurassic',
  epochTopMa: 145,
  epochBottomMa: 201.4,
};

export const unknownGround = complete(pointPaleo, { radiusMeters: 40 });

export const caseReading = (state: ReadState, candidateCount = 3): SiteReading =>
  testReading(state, {
    candidateCount,
    completedCount: { NOT_STARTED: 0, OPEN: 1, COMPLETED: candidateCount }[state],
    samplesRequired: 1,
    scanCount: state === 'NOT_STARTED' ? 0 : 1,
  });

type Ground = { state?: ReadState; paleo?: PointPaleo; signal?: StrongSignal | null };

/** An ordinary point, named after its id. */
export const casePoint = (
  id: string,
  place: Origin,
  { state = 'NOT_STARTED', paleo = cretaceousSea, signal }: Ground = {},
): MapPoint =>
  complete(mapPoint, {
    id,
    ...place,
    radiusMeters: 40,
    location: { name: id },
    paleo,
    reading: caseReading(state),
    signal,
  });

/** Eight positions in three rings, around a centre this many metres north of the origin. */
export const ringFrom = (origin: Origin, centreNorth: number): Origin[] =>
  Array.from({ length: 8 }, (_, index) => {
    const bearing = (index * Math.PI) / 4;
    const radius = 120 + (index % 3) * 60;
    return placeFrom(origin, centreNorth + radius * Math.cos(bearing), radius * Math.sin(bearing));
  });
