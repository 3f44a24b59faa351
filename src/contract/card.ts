// Cards and their parts. Codes are upper case, timestamps ISO 8601, ages in millions of years,
// distances in metres, bearings in degrees clockwise from north.

import { inEach } from './languages.ts';
import type { NewWord } from './newWord.ts';
import {
  anything,
  countOf,
  Field,
  flag,
  id,
  latitude,
  listOf,
  longitude,
  moment,
  name,
  number,
  oneBy,
  oneOf,
  pieces,
  type Read,
  record,
  text,
  word,
} from './reading.ts';
import { STUDY_TOP_STEP } from './studyTopStep.ts';
import { weatherNow } from './weather.ts';

export const names = inEach(text.orNull.optional);
export type Names = Read<typeof names>;
export const track = oneOf('SPECIES', 'STRATUM', 'PLACE');
export type Track = Read<typeof track>;
/** A real find ("CONFIRMED"), or a reconstruction ("INFERRED"). */
export const kind = oneOf('CONFIRMED', 'INFERRED').or('INFERRED');
export type Kind = Read<typeof kind>;
export const tier = oneOf('COMMON', 'UNCOMMON', 'RARE', 'VERY_RARE', 'SINGULAR').or('COMMON');
export type Tier = Read<typeof tier>;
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
export type EnvironmentCode = Read<typeof environment>;
/** Converted to upper case. */
export const environmentCode = new Field<EnvironmentCode | NewWord>(
  (given) => environment.orNew.read(typeof given === 'string' ? given.toUpperCase() : given),
  () => 'UNKNOWN',
);
const partGroup = oneOf('vertebrate', 'trilobite', 'cephalopod', 'shell', 'plant', 'generic').or(
  'generic',
);
export type PartGroup = Read<typeof partGroup>;
const arealCode = oneOf('PARK', 'MEADOW_GRASS', 'RIVERSIDE', 'RECREATION_GROUND');
export type ArealCode = Read<typeof arealCode>;
/** "IN_PROGRESS": the creature's details contain only names, rarity, image and source. */
const cardDetail = oneOf('READY', 'IN_PROGRESS');

export const cardGiftMark = record({ kind: oneOf('trade').optional, from: text.orNull });
export type CardGiftMark = Read<typeof cardGiftMark>;

/** Creatures known from only a few places in the world have a seal. */
const cardSeal = record(() => ({
  places: number.needed,
  place: text.optional,
  region: text.optional,
  country: text.optional,
}));
export type CardSeal = Read<typeof cardSeal>;

/** The study step that unlocked it. */
const studyStep = { step: number };
/** One fact per study step. Ecology values are codes, joined by ",". */
export const studyFact = oneBy(
  'type',
  () => ({
    ecology: {
      values: record({
        diet: text.optional,
        habitat: text.optional,
        dietFrom: text.orNull.optional,
        habitatFrom: text.orNull.optional,
        /** How the creature moved and attached itself. The app does not show it yet. */
        lifeHabit: text.optional,
        lifeHabitFrom: text.orNull.optional,
      }),
    },
    extant: { values: record({}) },
    lifespan: {
      values: record({ fromMa: number.needed, toMa: number.needed, spanMa: number.needed }),
    },
    /** Either `places` or `finds`. */
    worldFinds: { values: record({ places: number.optional, finds: number.optional }) },
    described: { values: record({ year: number.needed, author: text.optional }) },
    kin: {
      values: record({
        rank: oneOf('class', 'phylum', 'order', 'family').needed,
        name: word.needed,
      }),
    },
    none: { values: record({}) },
    other: { values: record({}) },
  }),
  studyStep,
);
export type StudyFact = Read<typeof studyFact>;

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

const studyProgress = record(() => ({
  /** 1 to 3 stars; a newer server may have more. */
  step: number.needed,
  samples: number,
  /** Null when the study is complete. */
  need: pieces.orNull,
  ready: readyToStudy,
  /** The facts unlocked so far. Only in the response for a single card. */
  facts: listOf(studyFact).optional,
}));
export type StudyProgress = Read<typeof studyProgress>;

/** The sample of a repeated find. The same spot adds at most one a day. */
const cardSample = record(() => ({
  added: flag,
  study: studyProgress,
  sampleId: id.orNull,
  kind: oneOf('FIND', 'RECONSTRUCTION').or('RECONSTRUCTION'),
  finish: tier,
}));
export type CardSample = Read<typeof cardSample>;

const cardStratum = record(() => ({
  epoch: record({ label: text, topMa: number.orNull, bottomMa: number.orNull }),
  /** The rock's name in the geological source. */
  rock: text,
  rockKey: text,
  environment: environmentCode.orNull,
}));
export type CardStratum = Read<typeof cardStratum>;

const placeLevel = oneOf('nearby', 'site', 'settlement', 'admin');
const placeName = record(() => ({
  name: text,
  localized: names.optional,
  /** An OpenStreetMap tag, for example "leisure=park". */
  kind: text,
  osmId: anything.optional,
  level: placeLevel.orNew.or('settlement'),
  distanceM: number.optional,
  bearingDeg: number.optional,
  /** OpenStreetMap's `admin_level`: 2 is a country, 8 or more a local district. */
  adminLevel: number.optional,
}));
export type PlaceName = Read<typeof placeName>;

/** Where this piece of ground was at that age. */
const placePaleo = record(() => ({
  atMa: number.needed,
  distanceM: number.needed,
  bearingDeg: number.needed,
  /** The plate models disagree, so the distance is only an order of magnitude. */
  deepTime: flag,
  model: text.orNull,
  from: record({
    distanceFromSiteM: number.needed,
    formation: text.orNull,
    pbdbCollectionId: number.orNull,
  }).orNull,
}));
export type PlacePaleo = Read<typeof placePaleo>;

const placeFind = record(() => ({
  name: word.needed,
  cardKey: id.orFrom(({ name }) => name as string),
  cardKind: kind,
  cardId: id.optional,
}));
export type PlaceFind = Read<typeof placeFind>;

const license = { license: text, licenseUrl: text };
const placeSources = record(() => ({
  placeName: record({ source: text, url: text, ...license }).optional,
  geology: record({ title: text, datasetName: text, source: text, ...license }).optional,
  paleo: record({ sourceShort: text, ...license }).optional,
}));
export type PlaceSources = Read<typeof placeSources>;

const cardPlace = record(() => ({
  placeName: text,
  place: placeName.orNull,
  lat: latitude.orNull,
  lng: longitude.orNull,
  areal: arealCode.orNull,
  /** As the fossil source describes it. */
  environment: text.orNull,
  epoch: record({ topMa: number.needed, bottomMa: number.needed }).orNull,
  paleo: placePaleo.orNull,
  finds: listOf(placeFind).orNull,
  sources: placeSources.orNull,
}));
export type CardPlace = Read<typeof cardPlace>;

const taxon = record(() => ({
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
export type Taxon = Read<typeof taxon>;

const rarityDetail = record({ tier, globalOccurrences: number });
export type RarityDetail = Read<typeof rarityDetail>;

export const locality = record(() => ({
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
export type Locality = Read<typeof locality>;

/** Distance from the scanned spot to the locality. */
export const findDistance = record(() => ({
  meters: number.needed,
  bearingDeg: number.orNull,
  accuracy: text.optional,
  localityApproxMeters: number.optional,
}));
export type FindDistance = Read<typeof findDistance>;

const sourceAttribution = record(() => ({
  source: text,
  sourceShort: text,
  license: text.orNull.optional,
  licenseUrl: text.orNull.optional,
  recordUrl: text.orNull.optional,
}));
export type SourceAttribution = Read<typeof sourceAttribution>;

/** `url` is absolute or a path on the server. `sizes` is a text, for example "600x257". */
const silhouetteFile = record({ url: word.needed, sizes: text.optional });
export type SilhouetteFile = Read<typeof silhouetteFile>;

export const silhouette = record(() => ({
  uuid: text,
  /**
   * "GENUS": the silhouette shows the creature's genus. "FAMILY": it shows a relative,
   * `matchedName`.
   */
  match: oneOf('GENUS', 'FAMILY').or('GENUS'),
  matchedName: text,
  licenseCode: text.orNull,
  licenseUrl: text.orNull.optional,
  requiresAttribution: flag,
  attribution: text.orNull,
  vectorUrl: text.orNull.optional,
  files: record({
    raster: listOf(silhouetteFile).optional,
    thumbnail: listOf(silhouetteFile).optional,
  }),
}));
export type Silhouette = Read<typeof silhouette>;

const faceFields = {
  taxon,
  rarity: rarityDetail,
  silhouette: silhouette.orNull,
  attribution: sourceAttribution,
};

export const confirmedFind = record(() => ({
  kind: oneOf('CONFIRMED').or('CONFIRMED'),
  ...faceFields,
  /** The locality of the real find. Absent while `detail` is "IN_PROGRESS". */
  locality: locality.optional,
  distance: findDistance.orNull.optional,
  identifiedAs: text.orNull.optional,
  occurrenceCount: number.optional,
}));
export type ConfirmedFind = Read<typeof confirmedFind>;

const reconstructionBasis = record(() => ({
  kind: oneOf('AGE_AND_ENVIRONMENT', 'AGE_ONLY').orNew.or('AGE_ONLY'),
  envFilter: text.optional,
  habitat: anything.optional,
  intervals: listOf(anything).optional,
  age: record({
    topMa: number.needed,
    bottomMa: number.needed,
    spanMa: number.optional,
    breadth: text.optional,
    topInterval: text.optional,
    bottomInterval: text.optional,
    label: text.optional,
  }).orNull,
}));
export type ReconstructionBasis = Read<typeof reconstructionBasis>;

export const reconstruction = record(() => ({
  kind: oneOf('INFERRED').or('INFERRED'),
  ...faceFields,
  /** Why the creature was placed here. Absent while `detail` is "IN_PROGRESS". */
  basis: reconstructionBasis.optional,
  occurrencesInPool: number.optional,
}));
export type Reconstruction = Read<typeof reconstruction>;

const assemblyPart = record(() => ({
  nameKey: text,
  index: number,
  id: id.orFrom(({ nameKey, index }) => `${nameKey} ${index}`),
  resolved: flag,
}));
export type AssemblyPart = Read<typeof assemblyPart>;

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
export type FindMoment = Read<typeof findMoment>;

export const card = record(() => ({
  id: id.needed,
  track: track.orNew.orFrom(({ place, stratum }) =>
    place ? 'PLACE' : stratum ? 'STRATUM' : 'SPECIES',
  ),
  /** The same for all copies of one creature, rock or place. */
  cardKey: id.orFrom(({ id: own }) => own as string),
  rarity: tier,
  /** How many times the player has found the card, including this one. */
  copies: number.or(1),
  firstFoundAt: moment.or(''),
  lastFoundAt: moment.or(''),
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
  environment: record({ kind: environmentCode }).orNull.optional,
  partGroup: partGroup.orNull.optional,
  gift: cardGiftMark.orNull.optional,
  study: studyProgress.orNull.optional,

  // Only in the response to a scan
  isDuplicate: flag.optional,
  finishUpgraded: flag.optional,
  previousFinish: tier.orNull.optional,
  giftRibbonCleared: flag.optional,
  sample: cardSample.orNull.optional,
  /** The card is a gift of the newbie week. */
  fromGift: oneOf('newbieWeek').optional,

  // Only in the response for a single card
  parts: listOf(assemblyPart).optional,
  find: record({ weather: weatherNow.orNull, moment: findMoment.orNull }).orNull.optional,
  nearLayer: record({ km: number.needed, bearingDeg: number.needed, unitName: text, source: text })
    .orNull.optional,
}));
export type Card = Read<typeof card>;

/** Progress of a rare creature, which is assembled from parts found at different spots. */
export const assemblyProgress = record(() => ({
  track: oneOf('SPECIES').or('SPECIES'),
  cardKey: id.needed,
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
  partsRequired: countOf('parts', pieces),
  partsResolved: number.orFrom(
    ({ parts }) => (parts as AssemblyPart[]).filter(({ resolved }) => resolved).length,
  ),
  /** 0 until the creature is complete. */
  copies: number,
  cardId: id.orNull,
  startMapPointId: id.orNull.optional,
  updatedAt: moment.or(''),
}));
export type AssemblyProgress = Read<typeof assemblyProgress>;

/** Includes the place of the first part, where the player can look for the others. */
const assembly = record(() => ({
  ...assemblyProgress.fields,
  startLat: latitude.needed,
  startLng: longitude.needed,
}));
export type Assembly = Read<typeof assembly>;

export const assembliesAnswer = record({ items: listOf(assembly), total: countOf('items') });
export type AssembliesAnswer = Read<typeof assembliesAnswer>;
