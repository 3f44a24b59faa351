import { scan } from '@/api/testing/records';
import type {
  Assembly,
  Card,
  CardKind,
  CardSample,
  ConfirmedFind,
  Reconstruction,
  Silhouette,
  Taxon,
} from '@/contract/card';
import type { ScanAnswer } from '@/contract/scan';

// Small complete responses for tests and showcase pages. Each function takes the fields that
// matter.

export const testSilhouette = (genus: string): Silhouette => ({
  uuid: genus.toLowerCase(),
  match: 'GENUS',
  matchedName: genus,
  licenseCode: 'CC BY 4.0',
  requiresAttribution: true,
  attribution: 'Sample Artist',
  files: { raster: [{ url: `/pictures/${genus.toLowerCase()}.large.png`, sizes: '600x600' }] },
});
const silhouette = testSilhouette('Dactylioceras');

const testTaxon = (rest: Partial<Taxon> = {}): Taxon => ({
  name: 'Dactylioceras',
  vernacularName: { en: 'Ribbed ammonite', ru: 'Ребристый аммонит' },
  phylum: 'Mollusca',
  className: 'Cephalopoda',
  order: 'Ammonitida',
  ...rest,
});

const found = {
  rarity: { tier: 'COMMON' as const, globalOccurrences: 1200 },
  silhouette,
  attribution: { source: 'Paleobiology Database', sourceShort: 'PBDB' },
};

const confirmed = (taxon: Taxon): ConfirmedFind => ({
  ...found,
  kind: 'CONFIRMED',
  taxon,
  locality: {
    pbdbCollectionId: 1,
    name: 'Whitby',
    formation: 'Whitby Mudstone',
    maxMa: 183,
    minMa: 174,
  },
  distance: { meters: 1240, bearingDeg: 45 },
});

const reconstructed = (taxon: Taxon): Reconstruction => ({
  ...found,
  kind: 'INFERRED',
  taxon,
  basis: { kind: 'AGE_AND_ENVIRONMENT', age: { topMa: 174, bottomMa: 183 } },
});

/** The data block that belongs to the kind of a creature's card. */
const creature = (kind: CardKind, taxon = testTaxon()) =>
  kind === 'CONFIRMED'
    ? { kind, confirmed: confirmed(taxon) }
    : { kind, reconstructed: reconstructed(taxon) };

export const testCard = (rest: Partial<Card> = {}, taxon?: Taxon): Card => ({
  id: 'card',
  track: 'SPECIES',
  cardKey: 'dactylioceras',
  rarity: 'COMMON',
  copies: 1,
  firstFoundAt: '2026-05-01T08:00:00Z',
  lastFoundAt: '2026-05-01T08:00:00Z',
  firstLat: 0,
  firstLng: 0,
  firstMapPointId: 'p1',
  finish: 'COMMON',
  isDuplicate: false,
  ...creature(rest.kind ?? 'CONFIRMED', taxon),
  ...rest,
});

export const testStudySample = (rest: Partial<CardSample> = {}): CardSample => ({
  added: true,
  study: { step: 1, samples: 2, need: 3, ready: false },
  sampleId: 's1',
  kind: 'FIND',
  finish: 'COMMON',
  ...rest,
});

export const testAssembly = (done: number, total: number): Assembly => ({
  track: 'SPECIES',
  cardKey: 'dactylioceras',
  name: 'Dactylioceras',
  rarity: 'RARE',
  ...creature('CONFIRMED'),
  kind: 'CONFIRMED',
  group: 'cephalopod',
  partsRequired: total,
  partsResolved: done,
  parts: [],
  copies: 0,
  cardId: null,
  startLat: 0,
  startLng: 0,
  updatedAt: '2026-05-01T08:00:00Z',
});

/** The response to a scan that found this card. */
export const cardAnswer = (card: Partial<Card> = {}, rest: Partial<ScanAnswer> = {}): ScanAnswer =>
  scan({ status: 'card', card: testCard(card), ...rest });
