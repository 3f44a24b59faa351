import { albumNameFields } from './album.ts';
import { badgeUp } from './badges.ts';
import { environmentCode, kind, names, silhouette, tier, track } from './card.ts';
import { placeHere } from './guidance.ts';
import { scannerProgress } from './scanner.ts';
import {
  anything,
  countOf,
  flag,
  type Infer,
  id,
  latitude,
  listOf,
  longitude,
  moment,
  number,
  object,
  oneOf,
  pairOf,
  strictListOf,
  text,
} from './schema.ts';
import { walkTaskAction } from './walks.ts';
import { weatherNow } from './weather.ts';

/** `imageUrl` is absolute or a path on the server. */
const pointLocation = object(() => ({ name: text, description: text, imageUrl: text.orNull }));
export type PointLocation = Infer<typeof pointLocation>;

const compassPoint = oneOf('N', 'NE', 'E', 'SE', 'S', 'SW', 'W', 'NW');
export type CompassPoint = Infer<typeof compassPoint>;

/**
 * How far the ground has moved since the rock formed. `deepTime`: the distance is only an order of
 * magnitude.
 */
const paleoDrift = object(() => ({
  distanceM: number.required,
  direction: compassPoint.required,
  deepTime: flag,
  extrapolated: flag,
}));
export type PaleoDrift = Infer<typeof paleoDrift>;

export const pointPaleo = object(() => ({
  hasGeology: flag,
  /** For example "CRETACEOUS". */
  epochKey: text.orNull,
  epochName: text.orNull,
  /** The younger bound. */
  epochTopMa: number.orNull,
  epochBottomMa: number.orNull,
  hasConfirmedNearby: flag,
  hasSomeoneToFind: flag.orNull.optional,
  environment: environmentCode.orNull,
  /** The geological layer. */
  unitId: id.orNull,
  rockKey: text.orNull,
  drift: paleoDrift.orNull,
  radiusMeters: number,
}));
export type PointPaleo = Infer<typeof pointPaleo>;

const readState = oneOf('NOT_STARTED', 'OPEN', 'COMPLETED');
export type ReadState = Infer<typeof readState>;

const readingCandidate = object(() => ({
  ordinal: number.required,
  kind,
  track: track.default('SPECIES'),
  rarity: tier,
  samplesCollected: number.required,
  samplesRequired: number.required,
  completed: flag,
  /** Null until the player has found it, as `cardKey` is. */
  name: text.orNull,
  cardKey: text.orNull,
}));
export type ReadingCandidate = Infer<typeof readingCandidate>;

const lowTide = object(() => ({
  openNow: flag,
  dropM: number.orNull,
  lowWaterAt: moment.orNull,
  /** The start of the next low tide. */
  turnAt: moment.orNull,
  /** The player has not scanned here during this low tide yet. */
  readingPending: flag,
}));
export type LowTide = Infer<typeof lowTide>;

export const siteReading = object(() => ({
  candidateCount: number.orNull,
  completedCount: number.orNull,
  samplesCollected: number,
  samplesRequired: number,
  scanCount: number,
  /** An unknown state becomes "OPEN" or "NOT_STARTED", depending on the number of scans. */
  state: readState.defaultFrom(({ scanCount }) => (scanCount ? 'OPEN' : 'NOT_STARTED')),
  lastScanAt: text.orNull,
  /** A point by the sea. */
  tidal: flag,
  scannedToday: flag.optional,

  // Only in the response to a scan
  lowTide: lowTide.orNull.optional,
  candidates: listOf(readingCandidate).optional,
}));
export type SiteReading = Infer<typeof siteReading>;

const refreshCauseCode = oneOf('WASHOUT', 'FROST_HEAVE', 'COVERAGE');

/** Why the site revived. `value` is millimetres of rain or degrees Celsius. */
const refreshCause = object(() => ({ code: refreshCauseCode.required, value: number, at: text }));
export type RefreshCause = Infer<typeof refreshCause>;

export const pointRefresh = object(() => ({
  depleted: flag,
  /** The site has revived: it can be read again. */
  available: flag,
  cause: refreshCause.orNull,
  revivalReason: oneOf('rain', 'frost', 'walk').orNull,
  /** Progress towards the next revival, 0 to 1. */
  coverageShare: number.orNull,
  passes: number,
  nextThresholdPasses: number,
  passesToNext: number,
  metersToNext: number,
  refreshCount: number,
  lastCause: refreshCauseCode.orNull,
}));
export type PointRefresh = Infer<typeof pointRefresh>;

export const drumCandidate = object(() => ({
  /** The Latin name. */
  taxonName: text,
  vernacularName: names.orNull,
  kind,
  silhouette: silhouette.orNull,
  ownedCopies: number,
}));
export type DrumCandidate = Infer<typeof drumCandidate>;

export const poolEntry = object(() => ({
  ...drumCandidate.fields,
  samplesCollected: number.optional,
  samplesRequired: number.optional,
  rarity: tier.optional,
}));
export type PoolEntry = Infer<typeof poolEntry>;

/** The finds that a site still holds for the player. */
export const pointPreview = object(() => ({
  next: poolEntry.orNull,
  /** May be shorter than `poolTotal`. */
  pool: listOf(poolEntry),
  poolTotal: countOf('pool'),
  /** How many of them are new to the player. */
  poolNew: number.orNull,
  lowTide: lowTide.orNull,
}));
export type PointPreview = Infer<typeof pointPreview>;

/** Number of scans by all players. If `stepped`, the count is rounded down. */
const pointTraces = object(() => ({
  count: number.required,
  stepped: flag,
  recency: oneOf('recent', 'none').optional,
}));
export type PointTraces = Infer<typeof pointTraces>;

const signalPromise = oneOf('newCell', 'rarePart', 'realFind');
export type SignalPromise = Infer<typeof signalPromise>;

const strongSignal = object(() => ({
  id: id.required,
  promise: signalPromise.orUnknown,
  /** Null for a real find, as `albumName` and `volume` are. */
  albumKey: text.orNull,
  albumName: albumNameFields.orNull,
  volume: number.orNull,
  /** A gift of the newbie week. */
  gift: flag.orNull.optional,
}));
export type StrongSignal = Infer<typeof strongSignal>;

export const firstFinder = object(() => ({
  state: oneOf('none', 'me', 'other', 'unknown').default('unknown'),
  /** For example "2026-11". */
  month: text.orNull,
  showYear: flag,
  mapFlag: flag,
  /** Only in the response to the scan that made this player the first finder. */
  justFound: flag.optional,
}));
export type FirstFinder = Infer<typeof firstFinder>;

export const mapPoint = object(() => ({
  id: id.required,
  lat: latitude.required,
  lng: longitude.required,
  /** "TERRAIN" is an area. "UNKNOWN" is created by the app for the ground underfoot. */
  placement: oneOf('PLACE', 'TERRAIN', 'UNKNOWN').default('PLACE'),
  /** The player can scan the point within this distance. */
  radiusMeters: number,
  /** From the requested position, as `inRange` is. */
  distanceMeters: number,
  inRange: flag,
  location: pointLocation.orNull,
  paleo: pointPaleo.orNull,
  reading: siteReading.orNull,
  refresh: pointRefresh.orNull,
  /** Null if the player is too far away. */
  preview: pointPreview.orNull,
  traces: pointTraces.orNull.optional,
  signal: strongSignal.orNull.optional,
  firstFinder: firstFinder.orNull.optional,
}));
export type MapPoint = Infer<typeof mapPoint>;

/** Another player's recent terrain search nearby. */
const terrainPulse = object(() => ({
  scannedAt: moment.required,
  lat: latitude.required,
  lng: longitude.required,
}));
export type TerrainPulse = Infer<typeof terrainPulse>;
const nearestUnread = object({ point: mapPoint });
export type NearestUnread = Infer<typeof nearestUnread>;

const around = {
  items: listOf(mapPoint),
  terrainPulses: listOf(terrainPulse).orNull,
  nearestUnread: nearestUnread.orNull,
  /** The server is still adding points here: request them again soon. */
  osmFillPending: flag,
};

export const mapPointsAnswer = object(() => ({
  ...around,
  /** The player can scan the ground underfoot, without a point. */
  firstScanHere: flag,
  weatherNow: weatherNow.orNull.optional,
  placeHere: placeHere.orNull.optional,
}));
export type MapPointsAnswer = Infer<typeof mapPointsAnswer>;

/** The quality of the position, as reported by the device. */
export const positionQuality = object({
  accuracyM: number.optional,
  mocked: oneOf(true).optional,
});
export type PositionQuality = Infer<typeof positionQuality>;

export const terrainScanAnswer = object(() => ({
  ...around,
  scanRadiusM: number.orNull,
  osmSuggestError: flag,
  badgeUp: listOf(badgeUp).optional,
  scanner: scannerProgress.orNull.optional,
  walkTask: walkTaskAction.orNull.optional,
}));
export type TerrainScanAnswer = Infer<typeof terrainScanAnswer>;

export const footRouteAnswer = object({
  /** Only "osrm_foot" is a walking route. */
  source: text,
  /** Longitude, latitude. One invalid position rejects the whole line. */
  coordinates: strictListOf(pairOf(longitude, latitude)),
});
export type FootRouteAnswer = Infer<typeof footRouteAnswer>;

/** Rough position derived from the IP address. Validated by the caller. */
export const geoHintAnswer = object({ lat: anything.optional, lng: anything.optional });
export type GeoHintAnswer = Infer<typeof geoHintAnswer>;

/** Why the ground contains nothing, and where the nearest mapped layer is. */
export const scanCoverage = object(() => ({
  /** "NEAR_LAYER": a layer was found nearby. */
  step: text.orNull,
  reason: oneOf('FOSSIL_FREE', 'EMPTY', 'NO_AGE').orNull,
  nearKm: number.orNull,
  bearingDeg: number.orNull,
  rock: oneOf('PLUTONIC', 'METAMORPHIC').orNull,
  unitName: text.orNull,
  source: text.orNull,
  age: anything.optional,
}));
export type ScanCoverage = Infer<typeof scanCoverage>;

export const scanPreviewAnswer = object(() => ({
  geology: object({
    /** "found", or why there is no layer. The other fields are only present with "found". */
    status: text,
    unit: object({ formationName: text.orNull, nameKind: text, name: text }).optional,
    attribution: object({ datasetName: text.orNull, source: text }).optional,
  }),
  pool: object({
    /** "ok", "empty" or another. `dataset` is present with these two. */
    status: text,
    dataset: object({ source: text }).optional,
  }),
  coverage: scanCoverage.orNull,
}));
export type ScanPreviewAnswer = Infer<typeof scanPreviewAnswer>;
