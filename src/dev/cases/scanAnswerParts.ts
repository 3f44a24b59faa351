import { type AlbumNext, type AlbumReport, albumReport } from '@/contract/album';
import {
  type Assembly,
  assembly,
  type Card,
  type CardKind,
  type CardSample,
  card,
  type Tier,
} from '@/contract/card';
import { complete } from '@/contract/complete';
import { type SiteReading, siteReading } from '@/contract/mapPoints';
import { type ScanAnswer, scanAnswer } from '@/contract/scan';
import type { ScannerProgress } from '@/contract/scanner';
import { DEV_REGION } from './albumClosedCase';
import { devScanner, plainLook } from './scannerCase';

// Builders for the parts of a scan response.

const foundAt = '2026-10-24T10:00:00.000Z';
const place = { lat: 55.75, lng: 37.61 };

const common = {
  site: { siteKey: 'cell:55.75:37.61', ...place, playerLat: place.lat, playerLng: place.lng },
  geology: { status: 'dataset_unavailable', source: 'dev', reason: 'no_active_version' },
  coverage: {},
};

const creatureOf = (name: string, ru: string, tier: Tier, globalOccurrences: number) => ({
  taxon: { pbdbTaxonId: 1, name, vernacularName: { ru }, firstMa: 160, lastMa: 145 },
  rarity: { tier, globalOccurrences },
  attribution: {
    source: 'The Paleobiology Database, https://paleobiodb.org, CC BY 4.0',
    sourceShort: 'PBDB',
    license: 'CC BY 4.0',
  },
});

const locality = { pbdbCollectionId: 1, ...place, country: 'RU', maxMa: 157, minMa: 152 };
const distance = { bearingDeg: 40, accuracy: 'POINT', localityApproxMeters: 0 };

const confirmedOf = (tier: Tier) => ({
  ...creatureOf('Perisphinctes', 'Перисфинктес', tier, 120),
  locality,
  distance: { ...distance, meters: 1800 },
  occurrenceCount: 3,
});

const reconstructedOf = (tier: Tier) => ({
  ...creatureOf('Ichthyosaurus', 'Ихтиозавр', tier, 40),
  basis: {
    kind: 'AGE_AND_ENVIRONMENT' as const,
    envFilter: 'MARINE',
    habitat: 'MARINE',
    age: { topMa: 150, bottomMa: 160, spanMa: 10, breadth: 'NARROW', label: 'Late Jurassic' },
  },
  occurrencesInPool: 12,
});

const found = {
  firstFoundAt: foundAt,
  lastFoundAt: foundAt,
  firstLat: place.lat,
  firstLng: place.lng,
};

const cardOf = (kind: CardKind, rarity: Tier, changes: Partial<Card> = {}): Card =>
  complete(card, {
    id: `dev-card-${kind}-${rarity}`,
    cardKey: `dev:${kind}:${rarity}`,
    ...found,
    rarity,
    finish: rarity,
    kind,
    detail: 'READY',
    ...(kind === 'CONFIRMED'
      ? { confirmed: confirmedOf(rarity) }
      : { reconstructed: reconstructedOf(rarity) }),
    ...changes,
  });

const sample = { id: 'dev-sample', ordinal: 1, candidateOrdinal: 1, name: 'Ichthyosaurus' };

const partsRequired = 4;

/** A rare creature that is assembled from four parts. */
export const assemblyOf = (resolved: number): Assembly =>
  complete(assembly, {
    cardKey: 'dev:assembly:INFERRED',
    name: 'Ichthyosaurus',
    rarity: 'RARE',
    group: 'vertebrate',
    parts: Array.from({ length: partsRequired }, (_, index) => ({
      id: `dev-part-${index}`,
      nameKey: 'part.vertebrate.vertebra',
      index,
      resolved: index < resolved,
    })),
    ...(resolved === partsRequired && { copies: 1, cardId: 'dev-card-INFERRED-RARE' }),
    startLat: place.lat,
    startLng: place.lng,
    updatedAt: foundAt,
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

/** The cell at this position of the first volume. */
export const cellAt = (position: number, state: 'open' | 'gold' = 'gold') => ({
  volume: 1,
  position,
  taxonId: '1',
  state,
});

export const albumOf = (changes: Partial<AlbumReport> = {}): AlbumReport =>
  complete(albumReport, {
    key: 'dev|Late Jurassic|MARINE|EU',
    intervalKey: 'Late Jurassic',
    envFilter: 'MARINE',
    region: 'EU',
    ageFromMa: 163,
    ageToMa: 145,
    volumeCount: 2,
    x: 7,
    y: 12,
    cell: cellAt(6, 'open'),
    outcome: 'newCell',
    closedNow: false,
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

/** With `collected`, the reading has one candidate with this many of three samples. */
export const readingOf = (collected?: number): SiteReading =>
  complete(siteReading, {
    candidateCount: 3,
    completedCount: 1,
    scanCount: 4,
    samplesCollected: 4,
    samplesRequired: 9,
    lastScanAt: foundAt,
    candidates:
      collected === undefined
        ? []
        : [
            {
              ordinal: 1,
              rarity: 'RARE',
              samplesCollected: collected,
              samplesRequired: 3,
              completed: collected >= 3,
            },
          ],
  });

export const stratumCard = complete(card, {
  id: 'dev-stratum-card',
  cardKey: 'dev:stratum:LIMESTONE',
  name: 'Late Jurassic · limestone',
  ...found,
  stratum: {
    epoch: { label: 'Late Jurassic', topMa: 145, bottomMa: 163 },
    rock: 'limestone, marl',
    rockKey: 'LIMESTONE',
    environment: 'MARINE_SHALLOW',
  },
});

type Found = Partial<ScanAnswer> & { cardChanges?: Partial<Card> };

export const cardResult = (
  kind: CardKind,
  rarity: Tier,
  { cardChanges, ...changes }: Found = {},
): ScanAnswer =>
  complete(scanAnswer, {
    ...common,
    status: 'card',
    sample: { ...sample, kind, rarity },
    card: cardOf(kind, rarity, cardChanges),
    reading: readingOf(),
    scanner: scannerOf(),
    album: albumOf(),
    ...changes,
  });

export const sampleResult = (changes: Partial<ScanAnswer> = {}): ScanAnswer =>
  complete(scanAnswer, {
    ...common,
    status: 'sample',
    sample,
    reading: readingOf(),
    scanner: scannerOf({ gainedXp: 10, totalXp: 490 }),
    ...changes,
  });

export const emptyResult = (hasNearest: boolean): ScanAnswer =>
  complete(scanAnswer, {
    ...common,
    status: 'no_content',
    reason: 'empty_pool',
    nearest: hasNearest
      ? { locality, distance: { ...distance, meters: 2400, bearingDeg: 200 }, taxonCount: 4 }
      : null,
  });

export const siteReadResult = (): ScanAnswer =>
  complete(scanAnswer, {
    ...common,
    status: 'site_read',
    reading: { ...readingOf(), state: 'COMPLETED', completedCount: 3 },
  });

/** A creature that was found again. */
export const repeatOf = (cardChanges: Partial<Card> = {}): ScanAnswer =>
  cardResult('INFERRED', 'UNCOMMON', {
    cardChanges: { copies: 3, isDuplicate: true, ...cardChanges },
    album: albumOf({ outcome: 'repeat' }),
    scanner: scannerOf({ gainedXp: 5, totalXp: 485 }),
  });

/** A creature that was found again. With `study`, the find is also a sample. */
export const studyRepeatOf = (
  study: Pick<CardSample, 'added' | 'study'> | null,
  copies = 3,
): ScanAnswer =>
  repeatOf({
    copies,
    sample: study && {
      ...study,
      sampleId: study.added ? 'dev-sample-1' : null,
      kind: 'RECONSTRUCTION',
      finish: 'UNCOMMON',
    },
  });
