import type { MapPoint, PoolEntry, ReadState } from '@/contract/mapPoints';
import type { LivePlace } from '@/points/reach';
import {
  testCreature,
  testPaleo,
  testPlace,
  testPoint,
  testPreview,
  testRefresh,
} from '@/points/testPoint';

type PointSample = {
  point: MapPoint;
  place?: LivePlace;
  state?: ReadState;
  fixKnown?: boolean;
  locked?: boolean;
};

const creature = (
  taxonName: string,
  en: string,
  ru: string,
  /** Drawn by the local game server. */
  figure: string,
  rest: Partial<PoolEntry> = {},
) =>
  testCreature(taxonName, {
    vernacularName: { en, ru },
    silhouette: {
      uuid: figure,
      match: 'GENUS',
      matchedName: taxonName,
      licenseCode: 'CC BY 4.0',
      requiresAttribution: true,
      attribution: 'Sample Artist',
      files: { raster: [{ url: `/pictures/${figure}.large.png`, sizes: '512x512' }] },
    },
    ...rest,
  });

const pool = [
  creature('Ammonites', 'Ammonite', 'Аммонит', 'perisphinctes', { ownedCopies: 2 }),
  creature('Diplodocus', 'Diplodocus', 'Диплодок', 'diplodocus', {
    ownedCopies: 1,
    kind: 'INFERRED',
  }),
  creature('Pterodactylus', 'Pterodactyl', 'Птеродактиль', 'pterodactylus'),
  testCreature('Steneosaurus', { kind: 'INFERRED' }),
];
const preview = testPreview({ pool, poolTotal: 7, poolNew: 5, next: pool[2] });

const today = (hour: number, minute = 0) => {
  const moment = new Date();
  moment.setHours(hour, minute, 0, 0);
  return moment.toISOString();
};
const tide = {
  openNow: true,
  dropM: 1.2,
  lowWaterAt: today(14, 10),
  turnAt: null,
  readingPending: true,
};
const here: LivePlace = { inRange: true, distanceM: 12 };
const far: LivePlace = { inRange: false, distanceM: 1234 };

const drift = { distanceM: 23e5, direction: 'SW', deepTime: false, extrapolated: false } as const;
const other = { state: 'other', month: '2025-09', showYear: true, mapFlag: false } as const;
const me = { state: 'me', month: '2026-04', showYear: false, mapFlag: true } as const;
const signal = {
  id: 'signal',
  promise: 'newCell',
  albumKey: 'album',
  albumName: {
    key: 'album',
    intervalKey: 'Late Jurassic',
    envFilter: 'MARINE',
    region: 'EUR',
    nameQualified: false,
    ageFromMa: 163,
    ageToMa: 145,
  },
  volume: 1,
} as const;

const location = {
  name: 'Воробьёвы горы',
  description:
    'A high bank over the river, with a path along the slope. The clay here still gives up shells after heavy rain, and landslides open a fresh wall every few years.',
  imageUrl: null,
};

/** A point of every kind that the sheet can show. */
export const pointSamples: Record<string, PointSample> = {
  unread: {
    point: testPoint('unread', {
      preview,
      location,
      paleo: testPaleo({ drift, hasConfirmedNearby: true }),
      traces: { count: 10, stepped: true },
      firstFinder: other,
    }),
    place: here,
  },
  far: { point: testPoint('far', { traces: { count: 0, stepped: false } }), place: far },
  signal: {
    point: testPoint('signal', {
      signal,
      preview: testPreview({ pool, poolTotal: 4, poolNew: 0 }),
      traces: { count: 4, stepped: false },
      firstFinder: me,
    }),
    place: here,
    locked: true,
  },
  gift: {
    point: testPoint('gift', {
      paleo: null,
      location,
      signal: { ...signal, promise: 'realFind', albumName: null, gift: true },
    }),
    place: far,
  },
  tide: {
    point: testPoint('tide', {
      paleo: testPaleo({ epochKey: null, epochName: null }),
      preview: testPreview({
        lowTide: tide,
        pool,
        poolTotal: 4,
        poolNew: 2,
        next: creature('Mammuthus', 'Woolly mammoth', 'Шерстистый мамонт', 'mammoth', {
          samplesCollected: 2,
          samplesRequired: 5,
        }),
      }),
    }),
    state: 'OPEN',
    place: here,
  },
  read: {
    point: testPoint('read', {
      refresh: testRefresh({ coverageShare: 0.4 }),
      preview: testPreview({ pool, poolTotal: 4, poolNew: 0 }),
      traces: { count: 1, stepped: false },
      firstFinder: me,
    }),
    state: 'COMPLETED',
    place: here,
  },
  woken: {
    point: testPoint('woken', {
      refresh: testRefresh({ available: true, revivalReason: 'rain' }),
      preview: testPreview(),
    }),
    state: 'COMPLETED',
    place: here,
  },
  lost: { point: testPoint('lost', { ...testPlace, paleo: null }), fixKnown: false },
};
