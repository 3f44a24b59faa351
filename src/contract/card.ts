// Cards and their parts. Codes are upper case, timestamps ISO 8601, ages in millions of years,
// distances in metres, bearings in degrees clockwise from north.

import { inEach } from './languages.ts';
import {
  anything,
  cappedCount,
  countOf,
  discriminatedUnion,
  Field,
  flag,
  type Infer,
  id,
  latitude,
  listOf,
  longitude,
  moment,
  name,
  nonEmptyText,
  number,
  object,
  oneOf,
  text,
} from './schema.ts';
import { STUDY_TOP_STEP } from './studyTopStep.ts';
import type { UnknownCode } from './unknownCode.ts';
import { weatherNow } from './weather.ts';

export const names = inEach(text.orNull.optional);
export type Names = Infer<typeof names>;
export const track = oneOf('SPECIES', 'STRATUM', 'PLACE');
export type Track = Infer<typeof track>;
/** A real find ("CONFIRMED"), or a reconstruction ("INFERRED"). */
export const kind = oneOf('CONFIRMED', 'INFERRED').default('INFERRED');
export type CardKind = Infer<typeof kind>;
export const tier = oneOf('COMMON', 'UNCOMMON', 'RARE', 'VERY_RARE', 'SINGULAR').default('COMMON');
export type Tier = Infer<typeof tier>;
const environment = oneOf(
  'REEF',
  'MARINE_SHALLOW',
  'MARINE_DEEP',
  'COASTAL_DELTAIC',
  'FLUVIAL',
  'LACUSTRINE',
  'ARID_CONTINENTAL',
  'GLACIAL',
  'SUBMARINE_VOLCANIC',
  'VOLCANIC_SURFACE',
  'PLUTONIC_DEPTH',
  'METAMORPHIC',
  'SEDIMENTARY_UNDIFFERENTIATED',
  'UNKNOWN',
);
export type EnvironmentCode = Infer<typeof environment>;
/** Converted to upper case. */
export const environmentCode = new Field<EnvironmentCode | UnknownCode>(
  (given) => environment.orUnknown.read(typeof given === 'string' ? given.toUpperCase() : given),
  () => 'UNKNOWN',
);
const partGroup = oneOf(
  'vertebrate',
  'trilobite',
  'cephalopod',
  'shell',
  'plant',
  'generic',
).default('generic');
export type PartGroup = Infer<typeof partGroup>;
const arealCode = oneOf('PARK', 'MEADOW_GRASS', 'RIVERSIDE', 'RECREATION_GROUND');
export type ArealCode = Infer<typeof arealCode>;
/** "IN_PROGRESS": the creature's details contain only names, rarity, image and source. */
const cardDetail = oneOf('READY', 'IN_PROGRESS');

export const cardGiftMark = object({ kind: oneOf('trade').optional, from: text.orNull });
export type CardGiftMark = Infer<typeof cardGiftMark>;

/** Creatures known from only a few places in the world have a seal. */
const cardSeal = object(() => ({
  places: number.required,
  place: text.optional,
  region: text.optional,
  country: text.optional,
}));
export type CardSeal = Infer<typeof cardSeal>;

/** The study step that unlocks the fact. */
const studyStep = { step: number };
/** One fact per study step. Ecology values are codes, joined by ",". */
export const studyFact = discriminatedUnion(
  'type',
  () => ({
    ecology: {
      values: object({
        diet: text.optional,
        habitat: text.optional,
        dietFrom: text.orNull.optional,
        habitatFrom: text.orNull.optional,
        /** How the creature moved and attached itself. The app does not show it yet. */
        lifeHabit: text.optional,
        lifeHabitFrom: text.orNull.optional,
      }),
    },
    extant: { values: object({}) },
    lifespan: {
      values: object({ fromMa: number.required, toMa: number.required, spanMa: number.required }),
    },
    /** Either `places` or `finds`. */
    worldFinds: { values: object({ places: number.optional, finds: number.optional }) },
    described: { values: object({ year: number.required, author: text.optional }) },
    kin: {
      values: object({
        rank: oneOf('class', 'phylum', 'order', 'family').required,
        name: nonEmptyText.required,
      }),
    },
    none: { values: object({}) },
    other: { values: object({}) },
  }),
  studyStep,
);
export type StudyFact = Infer<typeof studyFact>;

/**
 * True if the samples suffice for the next study star. False if this version does not know that
 * star.
 */
export const readyAfter = (step: string, ready: string) =>
  new Field<boolean>(
    (given) => (given === true ? undefined : false),
    (rest) => rest[ready] === true && Number(rest[step]) < STUDY_TOP_STEP,
  );
export const readyToStudy = readyAfter('step', 'ready');

export const studyProgress = object(() => ({
  /** 1 to 3 stars; a newer server may have more. */
  step: number.required,
  samples: number,
  /** Null when the study is complete. */
  need: cappedCount.orNull,
  ready: readyToStudy,
  /** The facts unlocked so far. Only in the response for a single card. */
  facts: listOf(studyFact).optional,
}));
export type StudyProgress = Infer<typeof studyProgress>;

/** The sample of a repeated find. The same spot adds at most one a day. */
const cardSample = object(() => ({
  added: flag,
  study: studyProgress,
  sampleId: id.orNull,
  kind: oneOf('FIND', 'RECONSTRUCTION').default('RECONSTRUCTION'),
  finish: tier,
}));
export type CardSample = Infer<typeof cardSample>;

const cardStratum = object(() => ({
  epoch: object({ label: text, topMa: number.orNull, bottomMa: number.orNull }),
  /** The rock's name in the geological source. */
  rock: text,
  rockKey: text,
  environment: environmentCode.orNull,
}));
export type CardStratum = Infer<typeof cardStratum>;

const placeLevel = oneOf('nearby', 'site', 'settlement', 'admin');
const placeName = object(() => ({
  name: text,
  localized: names.optional,
  /** An OpenStreetMap tag, for example "leisure=park". */
  kind: text,
  osmId: anything.optional,
  level: placeLevel.orUnknown.default('settlement'),
  distanceM: number.optional,
  bearingDeg: number.optional,
  /** OpenStreetMap's `admin_level`: 2 is a country, 8 or more a local district. */
  adminLevel: number.optional,
}));
export type PlaceName = Infer<typeof placeName>;

/** Where this piece of ground was at that age. */
const placePaleo = object(() => ({
  atMa: number.required,
  distanceM: number.required,
  bearingDeg: number.required,
  /** The plate models disagree, so the distance is only an order of magnitude. */
  deepTime: flag,
  model: text.orNull,
  from: object({
    distanceFromSiteM: number.required,
    formation: text.orNull,
    pbdbCollectionId: number.orNull,
  }).orNull,
}));
export type PlacePaleo = Infer<typeof placePaleo>;

const placeFind = object(() => ({
  name: nonEmptyText.required,
  cardKey: id.defaultFrom(({ name }) => name as string),
  cardKind: kind,
  cardId: id.optional,
}));
export type PlaceFind = Infer<typeof placeFind>;

const license = { license: text, licenseUrl: text };
const placeSources = object(() => ({
  placeName: object({ source: text, url: text, ...license }).optional,
  geology: object({ title: text, datasetName: text, source: text, ...license }).optional,
  paleo: object({ sourceShort: text, ...license }).optional,
}));
export type PlaceSources = Infer<typeof placeSources>;

const cardPlace = object(() => ({
  placeName: text,
  place: placeName.orNull,
  lat: latitude.orNull,
  lng: longitude.orNull,
  areal: arealCode.orNull,
  /** As the fossil source describes it. */
  environment: text.orNull,
  epoch: object({ topMa: number.required, bottomMa: number.required }).orNull,
  paleo: placePaleo.orNull,
  finds: listOf(placeFind).orNull,
  sources: placeSources.orNull,
}));
export type CardPlace = Infer<typeof cardPlace>;

const taxon = object(() => ({
  pbdbTaxonId: number.optional,
  /** The Latin name. */
  name,
  vernacularName: names.orNull,
  authority: text.orNull.optional,
  phylum: text.orNull.optional,
  className: text.orNull.optional,
  order: text.orNull.optional,
  family: text.orNull.optional,
  extant: flag.optional,
  firstMa: number.orNull.optional,
  lastMa: number.orNull.optional,
}));
export type Taxon = Infer<typeof taxon>;

const rarityDetail = object({ tier, globalOccurrences: number });
export type RarityDetail = Infer<typeof rarityDetail>;

export const locality = object(() => ({
  pbdbCollectionId: number.orNull,
  name: text.orNull,
  formation: text.orNull,
  maxMa: number.orNull,
  minMa: number.orNull,
  lat: number.optional,
  lng: number.optional,
  country: text.optional,
  intervalLabel: text.orNull.optional,
  referenceLabel: text.orNull.optional,
}));
export type Locality = Infer<typeof locality>;

/** Distance from the scanned spot to the locality. */
export const findDistance = object(() => ({
  meters: number.required,
  bearingDeg: number.orNull,
  accuracy: text.optional,
  localityApproxMeters: number.optional,
}));
export type FindDistance = Infer<typeof findDistance>;

const sourceAttribution = object(() => ({
  source: text,
  sourceShort: text,
  license: text.orNull.optional,
  licenseUrl: text.orNull.optional,
  recordUrl: text.orNull.optional,
}));
export type SourceAttribution = Infer<typeof sourceAttribution>;

/** `url` is absolute or a path on the server. `sizes` is a text, for example "600x257". */
const silhouetteFile = object({ url: nonEmptyText.required, sizes: text.optional });
export type SilhouetteFile = Infer<typeof silhouetteFile>;

export const silhouette = object(() => ({
  uuid: text,
  /**
   * "GENUS": the silhouette shows the creature's genus. "FAMILY": it shows a relative,
   * `matchedName`.
   */
  match: oneOf('GENUS', 'FAMILY').default('GENUS'),
  matchedName: text,
  licenseCode: text.orNull,
  licenseUrl: text.orNull.optional,
  requiresAttribution: flag,
  attribution: text.orNull,
  vectorUrl: text.orNull.optional,
  files: object({
    raster: listOf(silhouetteFile).optional,
    thumbnail: listOf(silhouetteFile).optional,
  }),
}));
export type Silhouette = Infer<typeof silhouette>;

const faceFields = {
  taxon,
  rarity: rarityDetail,
  silhouette: silhouette.orNull,
  attribution: sourceAttribution,
};

export const confirmedFind = object(() => ({
  kind: oneOf('CONFIRMED').default('CONFIRMED'),
  ...faceFields,
  /** The locality of the real find. Absent while `detail` is "IN_PROGRESS". */
  locality: locality.optional,
  distance: findDistance.orNull.optional,
  identifiedAs: text.orNull.optional,
  occurrenceCount: number.optional,
}));
export type ConfirmedFind = Infer<typeof confirmedFind>;

const reconstructionBasis = object(() => ({
  kind: oneOf('AGE_AND_ENVIRONMENT', 'AGE_ONLY').orUnknown.default('AGE_ONLY'),
  envFilter: text.optional,
  habitat: anything.optional,
  intervals: listOf(anything).optional,
  age: object({
    topMa: number.required,
    bottomMa: number.required,
    spanMa: number.optional,
    breadth: text.optional,
    topInterval: text.optional,
    bottomInterval: text.optional,
    label: text.optional,
  }).orNull,
}));
export type ReconstructionBasis = Infer<typeof reconstructionBasis>;

export const reconstruction = object(() => ({
  kind: oneOf('INFERRED').default('INFERRED'),
  ...faceFields,
  /** Why the creature was placed here. Absent while `detail` is "IN_PROGRESS". */
  basis: reconstructionBasis.optional,
  occurrencesInPool: number.optional,
}));
export type Reconstruction = Infer<typeof reconstruction>;

const assemblyPart = object(() => ({
  nameKey: text,
  index: number,
  id: id.defaultFrom(({ nameKey, index }) => `${nameKey} ${index}`),
  resolved: flag,
}));
export type AssemblyPart = Infer<typeof assemblyPart>;

/** A special condition at the time of the first find. */
const findMoment = oneOf(
  'lowTide',
  'snow',
  'fog',
  'rain',
  'frost',
  'eclipse',
  'aurora',
  'meteors',
  'solstice',
  'equinox',
);
export type FindMoment = Infer<typeof findMoment>;

export const card = object(() => ({
  id: id.required,
  track: track.orUnknown.defaultFrom(({ place, stratum }) =>
    place ? 'PLACE' : stratum ? 'STRATUM' : 'SPECIES',
  ),
  /** The same for all copies of one creature, rock or place. */
  cardKey: id.defaultFrom(({ id: own }) => own as string),
  rarity: tier,
  /** How many times the player has found the card, including this one. */
  copies: number.default(1),
  firstFoundAt: moment.default(''),
  lastFoundAt: moment.default(''),
  firstLat: latitude.orNull,
  firstLng: longitude.orNull,
  firstMapPointId: id.orNull,
  /** Only rocks and places. A creature's name comes from its taxon. */
  name: text.optional,
  stratum: cardStratum.optional,
  place: cardPlace.optional,

  // Creatures
  kind: kind.optional,
  confirmed: confirmedFind.optional,
  reconstructed: reconstruction.optional,
  detail: cardDetail.optional,
  detailReadyAt: moment.orNull.optional,
  finish: tier.optional,
  /** One in this many finds has the finish. */
  finishOdds: number.optional,
  seal: cardSeal.orNull.optional,
  environment: object({ kind: environmentCode }).orNull.optional,
  partGroup: partGroup.orNull.optional,
  gift: cardGiftMark.orNull.optional,
  study: studyProgress.orNull.optional,

  // Only in the response to a scan
  isDuplicate: flag.optional,
  finishUpgraded: flag.optional,
  previousFinish: tier.orNull.optional,
  giftRibbonCleared: flag.optional,
  sample: cardSample.orNull.optional,
  fromGift: oneOf('newbieWeek').optional,

  // Only in the response for a single card
  parts: listOf(assemblyPart).optional,
  find: object({ weather: weatherNow.orNull, moment: findMoment.orNull }).orNull.optional,
  nearLayer: object({
    km: number.required,
    bearingDeg: number.required,
    unitName: text,
    source: text,
  }).orNull.optional,
}));
export type Card = Infer<typeof card>;

/** Progress of a rare creature, which is assembled from parts found at different spots. */
export const assemblyProgress = object(() => ({
  track: oneOf('SPECIES').default('SPECIES'),
  cardKey: id.required,
  name: text,
  rarity: tier,
  kind,
  detail: cardDetail.optional,
  detailReadyAt: moment.orNull.optional,
  confirmed: confirmedFind.optional,
  reconstructed: reconstruction.optional,
  /** Null if this version does not know the group. */
  group: partGroup.orNull,
  parts: listOf(assemblyPart),
  partsRequired: countOf('parts', cappedCount),
  partsResolved: number.defaultFrom(
    ({ parts }) => (parts as AssemblyPart[]).filter(({ resolved }) => resolved).length,
  ),
  /** 0 until the creature is complete. */
  copies: number,
  cardId: id.orNull,
  startMapPointId: id.orNull.optional,
  updatedAt: moment.default(''),
}));

/** Includes the place of the first part, where the player can look for the others. */
export const assembly = object(() => ({
  ...assemblyProgress.fields,
  startLat: latitude.required,
  startLng: longitude.required,
}));
export type Assembly = Infer<typeof assembly>;

export const assembliesAnswer = object({ items: listOf(assembly), total: countOf('items') });
export type AssembliesAnswer = Infer<typeof assembliesAnswer>;
