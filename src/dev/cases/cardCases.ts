import type { Card, CardPlace, Taxon } from '@/contract/card';
import { testCard, testSilhouette } from '@/find/testAnswers';

const ammonite: Taxon = {
  name: 'Perisphinctes',
  vernacularName: { en: 'Ribbed ammonite', ru: 'Ребристый аммонит' },
  authority: 'Waagen 1869',
  phylum: 'Mollusca',
  className: 'Cephalopoda',
  order: 'Ammonitida',
  family: 'Perisphinctidae',
};

const source = { source: 'The Paleobiology Database', sourceShort: 'PBDB' };
const rarity = (globalOccurrences: number) => ({ tier: 'RARE' as const, globalOccurrences });

const real: Card = testCard({
  copies: 3,
  partGroup: 'cephalopod',
  finish: 'RARE',
  finishOdds: 40,
  environment: { kind: 'MARINE_SHALLOW' },
  firstLat: 55.75,
  firstLng: 37.61,
  confirmed: {
    kind: 'CONFIRMED',
    taxon: ammonite,
    rarity: rarity(1846),
    silhouette: testSilhouette('Perisphinctes'),
    attribution: source,
    locality: {
      pbdbCollectionId: 28741,
      name: 'Osmington Mills, Dorset',
      formation: 'Corallian Formation',
      maxMa: 163.5,
      minMa: 157.3,
    },
    distance: { meters: 2_480_000, bearingDeg: 292 },
  },
  find: { weather: { condition: 'RAIN', temperatureC: 11.6 }, moment: 'rain' },
  nearLayer: { km: 2.3, bearingDeg: 4, unitName: 'Late Jurassic, limestone', source: 'Macrostrat' },
});

const studied: Card = {
  ...real,
  study: {
    step: 2,
    samples: 2,
    need: 5,
    ready: false,
    facts: [{ step: 2, type: 'lifespan', values: { fromMa: 163, toMa: 145, spanMa: 18 } }],
  },
};

const dinosaur: Taxon = {
  name: 'Parasaurolophus',
  vernacularName: { en: 'Parasaurolophus', ru: 'Паразауролоф' },
  authority: 'Parks 1922',
  phylum: 'Chordata',
  className: 'Ornithischia',
  order: null,
  family: 'Hadrosauridae',
};

const assembled: Card = testCard({
  kind: 'INFERRED',
  partGroup: 'vertebrate',
  finish: 'SINGULAR',
  finishOdds: 1200,
  seal: { places: 4 },
  gift: { from: 'Fernweh' },
  environment: { kind: 'FLUVIAL' },
  reconstructed: {
    kind: 'INFERRED',
    taxon: dinosaur,
    rarity: rarity(17),
    silhouette: {
      ...testSilhouette('Parasaurolophus'),
      match: 'FAMILY',
      matchedName: 'Edmontosaurus',
    },
    attribution: source,
    basis: { kind: 'AGE_AND_ENVIRONMENT', age: { topMa: 66, bottomMa: 100.5 } },
  },
  parts: ['skull', 'vertebra', 'femur', 'claw'].map((part, index) => ({
    id: part,
    nameKey: `part.vertebrate.${part}`,
    index,
    resolved: true,
  })),
  find: { weather: { condition: 'CLEAR', temperatureC: null }, moment: 'meteors' },
  study: { step: 1, samples: 3, need: 3, ready: true, facts: [] },
});

/** The longest name of a habitat. */
const vague: Card = {
  ...assembled,
  environment: { kind: 'SEDIMENTARY_UNDIFFERENTIATED' },
  parts: [],
  study: null,
};

/** A card whose details are still being generated. */
const pending: Card = {
  ...assembled,
  detail: 'IN_PROGRESS',
  detailReadyAt: '2027-01-05T18:40:00Z',
  parts: [],
  study: null,
  gift: { kind: 'trade', from: null },
  finish: 'UNCOMMON',
};

const place: CardPlace = {
  placeName: 'Kolomenskoye',
  place: {
    name: 'Kolomenskoye',
    localized: { en: 'Kolomenskoye', ru: 'Коломенское' },
    kind: 'leisure=park',
    level: 'nearby',
    distanceM: 120,
    bearingDeg: 22,
  },
  lat: 55.6674,
  lng: 37.6708,
  areal: 'PARK',
  environment: 'shallow subtidal indet.',
  epoch: { topMa: 145, bottomMa: 163.5 },
  paleo: {
    atMa: 154,
    distanceM: 2_345_000,
    bearingDeg: 205,
    deepTime: false,
    model: 'Wright 2013',
    from: { distanceFromSiteM: 5400, formation: 'Corallian Formation', pbdbCollectionId: 28741 },
  },
  finds: [
    { cardKey: 'perisphinctes', name: 'Perisphinctes', cardKind: 'CONFIRMED', cardId: 'real' },
    { cardKey: 'cylindroteuthis', name: 'Cylindroteuthis', cardKind: 'INFERRED' },
  ],
  sources: {
    placeName: {
      source: 'OpenStreetMap',
      license: 'ODbL-1.0',
      url: 'https://www.openstreetmap.org/copyright',
      licenseUrl: 'https://opendatacommons.org/licenses/odbl/',
    },
    geology: {
      title: 'Macrostrat',
      datasetName: 'Geological map of Europe',
      source: 'Macrostrat',
      license: 'CC-BY-4.0',
      licenseUrl: 'https://creativecommons.org/licenses/by/4.0/',
    },
    paleo: {
      sourceShort: 'PBDB',
      license: 'CC-BY-4.0',
      licenseUrl: 'https://creativecommons.org/licenses/by/4.0/',
    },
  },
};

const placeCard = (rest: Partial<CardPlace> = {}): Card => ({
  ...testCard({ copies: 2 }),
  track: 'PLACE',
  place: { ...place, ...rest },
});

const stratum: Card = {
  ...testCard({ copies: 12 }),
  track: 'STRATUM',
  stratum: {
    epoch: { label: 'Late Jurassic', topMa: 145, bottomMa: 163.5 },
    rock: 'shelly limestone and marl',
    rockKey: 'LIMESTONE',
    environment: 'MARINE_SHALLOW',
  },
};

/** A card of a newer server, with codes that this app version does not know. */
const strangeCreature = {
  ...testCard({ finish: 'COSMIC' as never, partGroup: 'fungus' as never }),
  environment: { kind: 'LUNAR' as never },
  firstFoundAt: 'some day',
  confirmed: {
    kind: 'CONFIRMED',
    taxon: { name: 'Prototaxites', vernacularName: null },
    rarity: rarity(4),
    silhouette: null,
    attribution: source,
  },
  find: { weather: { condition: 'ASH' as never, temperatureC: null }, moment: 'comet' as never },
} satisfies Card;

const strangeStratum = {
  ...stratum,
  stratum: {
    epoch: { label: '', topMa: 0, bottomMa: 0 },
    rock: '',
    rockKey: 'KRYPTONITE',
    environment: 'LUNAR' as never,
  },
} satisfies Card;

const strangePlace = placeCard({
  placeName: '',
  place: null,
  areal: 'CRATER' as never,
  environment: 'lunar indet.',
  epoch: null,
  paleo: null,
  finds: [],
  sources: null,
});

const deepPlace = placeCard({
  placeName: '',
  place: null,
  epoch: { topMa: 443.8, bottomMa: 458.4 },
  paleo: {
    atMa: 451,
    distanceM: 6_200_000,
    bearingDeg: 340,
    deepTime: true,
    model: null,
    from: { distanceFromSiteM: 640, formation: null, pbdbCollectionId: 9112 },
  },
});

/** Every kind of card. */
export const cards = {
  real,
  studied,
  assembled,
  vague,
  pending,
  place: placeCard(),
  deepPlace,
  stratum,
  strangeCreature,
  strangePlace,
  strangeStratum,
} satisfies Record<string, Card>;
