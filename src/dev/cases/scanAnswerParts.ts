import type { AlbumNext, AlbumReport } from '@/contract/album';
import type {
  Assembly,
  Card,
  CardKind,
  CardSample,
  ConfirmedFind,
  Reconstruction,
  SourceAttribution,
  Taxon,
  Tier,
} from '@/contract/card';
import type { SiteReading } from '@/contract/mapPoints';
import type { ScanAnswer, ScanSample } from '@/contract/scan';
import type { ScannerProgress } from '@/contract/scanner';
import { DEV_REGION } from './albumClosedCase';
import { devScanner, plainLook } from './scannerCase';

// Builders for the parts of a scan response.

const foundAt = '2026-10-24T10:00:00.000Z';
const place = { lat: 55.75, lng: 37.61 };

const common = (): Omit<ScanAnswer, 'status'> => ({
  site: {
    siteKey: 'cell:55.75:37.61',
    mapPointId: null,
    ...place,
    playerLat: place.lat,
    playerLng: place.lng,
  },
  geology: { status: 'dataset_unavailable', source: 'dev', reason: 'no_active_version' },
  coverage: {
    step: null,
    reason: null,
    nearKm: null,
    bearingDeg: null,
    unitName: null,
    source: null,
    age: null,
    rock: null,
  },
  layerStats: null,
  dataset: null,
  replayed: false,
});

const taxonOf = (name: string, ru: string | null): Taxon => ({
  pbdbTaxonId: 1,
  name,
  vernacularName: ru === null ? null : { ru, en: null },
  authority: null,
  phylum: null,
  className: null,
  order: null,
  family: null,
  extant: false,
  firstMa: 160,
  lastMa: 145,
});

const attribution: SourceAttribution = {
  source: 'The Paleobiology Database, https://paleobiodb.org, CC BY 4.0',
  sourceShort: 'PBDB',
  license: 'CC BY 4.0',
  licenseUrl: null,
  recordUrl: null,
};

const confirmedOf = (tier: Tier) =>
  ({
    kind: 'CONFIRMED',
    taxon: taxonOf('Perisphinctes', 'Перисфинктес'),
    rarity: { tier, globalOccurrences: 120 },
    silhouette: null,
    attribution,
    locality: {
      pbdbCollectionId: 1,
      name: null,
      ...place,
      formation: null,
      country: 'RU',
      intervalLabel: null,
      maxMa: 157,
      minMa: 152,
      referenceLabel: null,
    },
    distance: { meters: 1800, bearingDeg: 40, accuracy: 'POINT', localityApproxMeters: 0 },
    identifiedAs: null,
    occurrenceCount: 3,
  }) satisfies ConfirmedFind;

const reconstructedOf = (tier: Tier): Reconstruction => ({
  kind: 'INFERRED',
  taxon: taxonOf('Ichthyosaurus', 'Ихтиозавр'),
  rarity: { tier, globalOccurrences: 40 },
  silhouette: null,
  attribution,
  basis: {
    kind: 'AGE_AND_ENVIRONMENT',
    envFilter: 'MARINE',
    habitat: 'MARINE',
    intervals: [],
    age: { topMa: 150, bottomMa: 160, spanMa: 10, breadth: 'NARROW', label: 'Late Jurassic' },
  },
  occurrencesInPool: 12,
});

const cardOf = (kind: CardKind, rarity: Tier, changes: Partial<Card> = {}): Card => ({
  id: `dev-card-${kind}-${rarity}`,
  track: 'SPECIES',
  cardKey: `dev:${kind}:${rarity}`,
  rarity,
  finish: rarity,
  copies: 1,
  isDuplicate: false,
  firstFoundAt: foundAt,
  lastFoundAt: foundAt,
  firstLat: place.lat,
  firstLng: place.lng,
  firstMapPointId: null,
  kind,
  detail: 'READY',
  ...(kind === 'CONFIRMED'
    ? { confirmed: confirmedOf(rarity) }
    : { reconstructed: reconstructedOf(rarity) }),
  ...changes,
});

const sampleOf = (changes: Partial<ScanSample> = {}): ScanSample => ({
  id: 'dev-sample',
  ordinal: 1,
  candidateOrdinal: 1,
  kind: 'INFERRED',
  track: 'SPECIES',
  rarity: 'COMMON',
  part: null,
  name: 'Ichthyosaurus',
  calibrated: false,
  ...changes,
});

const partsRequired = 4;

/** A rare creature that is assembled from four parts. */
export const assemblyOf = (resolved: number): Assembly => ({
  track: 'SPECIES',
  cardKey: 'dev:assembly:INFERRED',
  name: 'Ichthyosaurus',
  rarity: 'RARE',
  group: 'vertebrate',
  partsRequired,
  partsResolved: resolved,
  parts: Array.from({ length: partsRequired }, (_, index) => ({
    id: `dev-part-${index}`,
    nameKey: 'part.vertebrate.vertebra',
    index,
    resolved: index < resolved,
  })),
  copies: resolved === partsRequired ? 1 : 0,
  cardId: resolved === partsRequired ? 'dev-card-INFERRED-RARE' : null,
  startLat: place.lat,
  startLng: place.lng,
  startMapPointId: null,
  updatedAt: foundAt,
  kind: 'INFERRED',
  detail: 'READY',
  reconstructed: reconstructedOf('RARE'),
});

export const scannerOf = (changes: Partial<ScannerProgress> = {}): ScannerProgress => ({
  ...devScanner({
    level: 3,
    totalXp: 520,
    levelStartXp: 400,
    nextLevelXp: 700,
    xpToNext: 180,
    viewRadiusM: 300,
    deviceLook: { body: plainLook, frame: plainLook, sticker: null, hasNew: false },
  }),
  gainedXp: 40,
  levelBefore: 3,
  unlocked: [],
  looksGained: [],
  ...changes,
});

export const albumOf = (changes: Partial<AlbumReport> = {}): AlbumReport => ({
  key: 'dev|Late Jurassic|MARINE|EU',
  intervalKey: 'Late Jurassic',
  envFilter: 'MARINE',
  region: 'EU',
  nameQualified: false,
  ageFromMa: 163,
  ageToMa: 145,
  widened: false,
  volume: 1,
  volumeCount: 2,
  x: 7,
  y: 12,
  extras: 0,
  cell: { volume: 1, position: 6, taxonId: '1', state: 'open' },
  outcome: 'newCell',
  closedNow: false,
  next: null,
  ...changes,
});

/** A find without a cell in the album. */
export const extraOf = (changes: Partial<AlbumReport>) =>
  albumOf({ outcome: 'extra', cell: null, ...changes });

/** The scan filled the last cell of the volume. */
export const closedAlbumOf = (changes: Partial<AlbumReport> = {}) =>
  albumOf({ key: `Late Jurassic|MARINE|${DEV_REGION}`, x: 12, closedNow: true, ...changes });

export const nextAlbumOf = (
  intervalKey: string,
  envFilter: AlbumReport['envFilter'] = 'MARINE',
  nameQualified = false,
): AlbumNext => ({
  kind: 'nextAlbum',
  volume: 1,
  key: `${intervalKey}|${envFilter}|${DEV_REGION}`,
  intervalKey,
  envFilter,
  region: DEV_REGION,
  name: { nameQualified, ageFromMa: 174, ageToMa: 163 },
  x: 3,
  y: 12,
});

/** With `collected`, the reading has one candidate with this many samples. */
export const readingOf = (collected?: number, required = 3): SiteReading => ({
  state: 'OPEN',
  candidateCount: 3,
  completedCount: 1,
  scanCount: 4,
  samplesCollected: 4,
  samplesRequired: 9,
  lastScanAt: foundAt,
  tidal: false,
  candidates:
    collected === undefined
      ? []
      : [
          {
            ordinal: 1,
            kind: 'INFERRED',
            track: 'SPECIES',
            rarity: 'RARE',
            samplesCollected: collected,
            samplesRequired: required,
            completed: collected >= required,
            name: null,
            cardKey: null,
          },
        ],
});

export const stratumCard: Card = {
  id: 'dev-stratum-card',
  cardKey: 'dev:stratum:LIMESTONE',
  name: 'Late Jurassic · limestone',
  rarity: 'COMMON',
  copies: 1,
  firstFoundAt: foundAt,
  lastFoundAt: foundAt,
  firstLat: place.lat,
  firstLng: place.lng,
  firstMapPointId: null,
  track: 'STRATUM',
  stratum: {
    epoch: { label: 'Late Jurassic', topMa: 145, bottomMa: 163 },
    rock: 'limestone, marl',
    rockKey: 'LIMESTONE',
    environment: 'MARINE_SHALLOW',
  },
};

type Found = Partial<ScanAnswer> & { cardChanges?: Partial<Card> };

export const cardResult = (
  kind: CardKind,
  rarity: Tier,
  { cardChanges, ...changes }: Found = {},
): ScanAnswer => ({
  ...common(),
  status: 'card',
  sample: sampleOf({ kind, rarity }),
  assembly: null,
  card: cardOf(kind, rarity, cardChanges),
  reading: readingOf(),
  scanner: scannerOf(),
  album: albumOf(),
  ...changes,
});

export const sampleResult = (changes: Partial<ScanAnswer> = {}): ScanAnswer => ({
  ...common(),
  status: 'sample',
  sample: sampleOf(),
  assembly: null,
  reading: readingOf(),
  scanner: scannerOf({ gainedXp: 10, totalXp: 490 }),
  album: null,
  ...changes,
});

export const emptyResult = (hasNearest: boolean): ScanAnswer => ({
  ...common(),
  status: 'no_content',
  reason: 'empty_pool',
  nearest: hasNearest
    ? {
        locality: confirmedOf('COMMON').locality,
        distance: { meters: 2400, bearingDeg: 200, accuracy: 'POINT', localityApproxMeters: 0 },
        taxonCount: 4,
      }
    : null,
  scanner: null,
  album: null,
});

export const siteReadResult = (): ScanAnswer => ({
  ...common(),
  status: 'site_read',
  reading: { ...readingOf(), state: 'COMPLETED', completedCount: 3 },
  scanner: null,
  album: null,
});

/** A creature that was found again. With `study`, the find is also a sample. */
export const studyRepeatOf = (
  study: Pick<CardSample, 'added' | 'study'> | null,
  copies = 3,
): ScanAnswer =>
  cardResult('INFERRED', 'UNCOMMON', {
    cardChanges: {
      copies,
      isDuplicate: true,
      sample: study && {
        ...study,
        sampleId: study.added ? 'dev-sample-1' : null,
        kind: 'RECONSTRUCTION',
        finish: 'UNCOMMON',
      },
    },
    album: albumOf({ outcome: 'repeat' }),
    scanner: scannerOf({ gainedXp: 5, totalXp: 485 }),
  });
