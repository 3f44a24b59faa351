// The card family as the server sends it, shared with the server. Codes are upper case, moments ISO
// 8601, ages millions of years, distances metres, bearings degrees clockwise from north.

import type { WeatherNow } from './weather.ts';

export type Names = { ru?: string | null; en?: string | null };
export type Track = 'SPECIES' | 'STRATUM' | 'PLACE';
/** A real find, or a creature that could have lived here. */
export type Kind = 'CONFIRMED' | 'INFERRED';
export type Tier = 'COMMON' | 'UNCOMMON' | 'RARE' | 'VERY_RARE' | 'SINGULAR';
export type EnvironmentCode =
  | 'REEF'
  | 'MARINE_SHALLOW'
  | 'MARINE_DEEP'
  | 'COASTAL_DELTAIC'
  | 'FLUVIAL'
  | 'LACUSTRINE'
  | 'ARID_CONTINENTAL'
  | 'GLACIAL'
  | 'SUBMARINE_VOLCANIC'
  | 'VOLCANIC_SURFACE'
  | 'PLUTONIC_DEPTH'
  | 'METAMORPHIC'
  | 'SEDIMENTARY_UNDIFFERENTIATED'
  | 'UNKNOWN';
export type PartGroup = 'vertebrate' | 'trilobite' | 'cephalopod' | 'shell' | 'plant' | 'generic';
export type ArealCode = 'PARK' | 'MEADOW_GRASS' | 'RIVERSIDE' | 'RECREATION_GROUND';
export type Card = {
  id: string;
  track: Track;
  /** One per creature, rock or place. */
  cardKey: string;
  rarity: Tier;
  /** How often the player has met the card, this time included. */
  copies: number;
  firstFoundAt: string;
  lastFoundAt: string;
  firstLat: number | null;
  firstLng: number | null;
  firstMapPointId: string | null;
  /** Rocks and places; creatures are named from their taxon. */
  name?: string;
  stratum?: CardStratum;
  place?: CardPlace;

  // Creatures
  kind?: Kind;
  confirmed?: ConfirmedFind;
  reconstructed?: Reconstruction;
  detail?: CardDetail;
  detailReadyAt?: string | null;
  finish?: Tier;
  /** The finish drops about once in this many finds. */
  finishOdds?: number;
  seal?: CardSeal | null;
  environment?: { kind: EnvironmentCode } | null;
  partGroup?: PartGroup | null;
  gift?: CardGiftMark | null;
  study?: StudyProgress | null;

  // In the answer to a scan
  isDuplicate?: boolean;
  finishUpgraded?: boolean;
  previousFinish?: Tier | null;
  giftRibbonCleared?: boolean;
  sample?: CardSample | null;
  /** The find is a gift of the player's first week. */
  fromGift?: 'newbieWeek';

  // In the answer for one card
  parts?: AssemblyPart[];
  find?: { weather: WeatherNow | null; moment: FindMoment | null } | null;
  nearLayer?: { km: number; bearingDeg: number; unitName: string; source: string } | null;
};

/** What was special about the hour of the first find. */
export type FindMoment =
  | 'lowTide'
  | 'snow'
  | 'fog'
  | 'rain'
  | 'frost'
  | 'eclipse'
  | 'aurora'
  | 'meteors'
  | 'solstice'
  | 'equinox';

/** While in progress, the block of the card's kind holds names, rarity, picture and source only. */
type CardDetail = 'READY' | 'IN_PROGRESS';

/** The creature is known from few places in the world. */
export type CardSeal = { places: number; place?: string; region?: string; country?: string };

export type CardGiftMark = { kind?: 'trade'; from: string | null };

export type StudyProgress = {
  step: 1 | 2 | 3;
  samples: number;
  /** Null when the study is complete. */
  need: number | null;
  ready: boolean;
  /** What study has revealed so far, in the answer for one card. */
  facts?: StudyFact[];
};

/** One fact per study step. Ecology values are codes, several joined by ",". */
export type StudyFact = { step: 2 | 3 } & (
  | {
      type: 'ecology';
      values: {
        diet?: string;
        habitat?: string;
        dietFrom?: string | null;
        habitatFrom?: string | null;
        /** How it moved and where it held on: told by no sentence yet. */
        lifeHabit?: string;
        lifeHabitFrom?: string | null;
      };
    }
  | { type: 'extant'; values: Record<string, never> }
  | { type: 'lifespan'; values: { fromMa: number; toMa: number; spanMa: number } }
  | { type: 'worldFinds'; values: { places: number } | { finds: number } }
  | { type: 'described'; values: { year: number; author?: string } }
  | { type: 'kin'; values: { rank: 'class' | 'phylum' | 'order' | 'family'; name: string } }
  | { type: 'none'; values: Record<string, never> }
);

/** A repeat find while study is on; nothing is added twice a day at one spot. */
export type CardSample = {
  added: boolean;
  study: StudyProgress;
  sampleId: string | null;
  kind: 'FIND' | 'RECONSTRUCTION';
  finish: Tier;
};

export type CardStratum = {
  epoch: { label: string; topMa: number; bottomMa: number };
  /** As the geological source words it. */
  rock: string;
  rockKey: string;
  environment: EnvironmentCode | null;
};

export type CardPlace = {
  placeName: string;
  place: PlaceName | null;
  lat: number;
  lng: number;
  areal: ArealCode | null;
  /** In the fossil source's own words. */
  environment: string | null;
  epoch: { topMa: number; bottomMa: number } | null;
  paleo: PlacePaleo | null;
  finds: PlaceFind[] | null;
  sources: PlaceSources | null;
};

export type PlaceName = {
  name: string;
  localized?: Names;
  /** The kind of map feature, such as "leisure=park". */
  kind: string;
  osmId?: string | number;
  level: 'nearby' | 'site' | 'settlement' | 'admin';
  distanceM?: number;
  bearingDeg?: number;
  /** 2 is a country, 8 or more a local district. */
  adminLevel?: number;
};

/** Where the ground lay at that age. */
export type PlacePaleo = {
  atMa: number;
  distanceM: number;
  bearingDeg: number;
  /** The plate models disagree: only the order of magnitude is known. */
  deepTime: boolean;
  model: string | null;
  from: { distanceFromSiteM: number; formation: string | null; pbdbCollectionId: number };
};

export type PlaceFind = { cardKey: string; name: string; cardKind: Kind; cardId?: string };

export type PlaceSources = {
  placeName?: { source: string; license: string; url: string; licenseUrl: string };
  geology?: {
    title: string;
    datasetName: string;
    source: string;
    license: string;
    licenseUrl: string;
  };
  paleo?: { sourceShort: string; license: string; licenseUrl: string };
};

export type ConfirmedFind = {
  kind: 'CONFIRMED';
  taxon: Taxon;
  rarity: RarityDetail;
  silhouette: Silhouette | null;
  attribution: SourceAttribution;
  /** Where the real find was made. Absent while the detail is in progress. */
  locality?: Locality;
  distance?: FindDistance | null;
  identifiedAs?: string | null;
  occurrenceCount?: number;
};

export type Reconstruction = {
  kind: 'INFERRED';
  taxon: Taxon;
  rarity: RarityDetail;
  silhouette: Silhouette | null;
  attribution: SourceAttribution;
  /** Why the creature was placed here. Absent while the detail is in progress. */
  basis?: ReconstructionBasis;
  occurrencesInPool?: number;
};

export type ReconstructionBasis = {
  kind: 'AGE_AND_ENVIRONMENT' | 'AGE_ONLY';
  envFilter?: string;
  habitat?: unknown;
  intervals?: unknown[];
  age: {
    topMa: number;
    bottomMa: number;
    spanMa?: number;
    breadth?: string;
    topInterval?: string;
    bottomInterval?: string;
    label?: string;
  };
};

export type Taxon = {
  pbdbTaxonId?: number;
  /** The Latin name. */
  name: string;
  vernacularName: Names | null;
  authority?: string | null;
  phylum?: string | null;
  className?: string | null;
  order?: string | null;
  family?: string | null;
  extant?: boolean;
  firstMa?: number | null;
  lastMa?: number | null;
};

export type RarityDetail = { tier: Tier; globalOccurrences: number };

export type Locality = {
  pbdbCollectionId: number;
  name: string | null;
  formation: string | null;
  maxMa: number;
  minMa: number;
  lat?: number;
  lng?: number;
  country?: string;
  intervalLabel?: string | null;
  referenceLabel?: string | null;
};

/** From the scanned spot to the locality. */
export type FindDistance = {
  meters: number;
  bearingDeg: number;
  accuracy?: string;
  localityApproxMeters?: number;
};

export type SourceAttribution = {
  source: string;
  sourceShort: string;
  license?: string | null;
  licenseUrl?: string | null;
  recordUrl?: string | null;
};

export type Silhouette = {
  uuid: string;
  /** The picture shows the creature's genus, or a relative named by `matchedName`. */
  match: 'GENUS' | 'FAMILY';
  matchedName: string;
  licenseCode: string | null;
  licenseUrl?: string | null;
  requiresAttribution: boolean;
  attribution: string | null;
  vectorUrl?: string | null;
  files: { raster?: SilhouetteFile[]; thumbnail?: SilhouetteFile[] };
};

/** An absolute address or a path on the server; `sizes` is a text such as "600x257". */
export type SilhouetteFile = { url: string; sizes?: string };

/** A rare creature that is put together from parts found at different spots. */
export type Assembly = {
  track: 'SPECIES';
  cardKey: string;
  name: string;
  rarity: Tier;
  kind: Kind;
  detail?: CardDetail;
  detailReadyAt?: string | null;
  confirmed?: ConfirmedFind;
  reconstructed?: Reconstruction;
  group: PartGroup;
  partsRequired: number;
  partsResolved: number;
  parts: AssemblyPart[];
  /** 0 until the creature is whole. */
  copies: number;
  cardId: string | null;
  startLat: number;
  startLng: number;
  startMapPointId?: string | null;
  updatedAt: string;
};

export type AssemblyPart = { id: string; nameKey: string; index: number; resolved: boolean };

export type AssembliesAnswer = { total: number; items: Assembly[] };
