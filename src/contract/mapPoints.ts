import { albumNameFields } from './album.ts';
import { badgeUp } from './badges.ts';
import { environmentCode, kind, names, silhouette, tier, track } from './card.ts';
import { placeHere } from './guidance.ts';
import {
  anything,
  countOf,
  flag,
  id,
  latitude,
  listOf,
  longitude,
  moment,
  number,
  oneOf,
  pairOf,
  type Read,
  record,
  text,
  wholeListOf,
} from './reading.ts';
import { scannerProgress } from './scanner.ts';
import { walkTaskAction } from './walks.ts';
import { weatherNow } from './weather.ts';

/** `imageUrl` is absolute or a path on the server. */
const pointLocation = record(() => ({ name: text, description: text, imageUrl: text.orNull }));
export type PointLocation = Read<typeof pointLocation>;

const compassPoint = oneOf('N', 'NE', 'E', 'SE', 'S', 'SW', 'W', 'NW');
export type CompassPoint = Read<typeof compassPoint>;

/**
 * How far the ground has moved since then. `deepTime`: the distance is only an order of magnitude.
 */
const paleoDrift = record(() => ({
  distanceM: number.needed,
  direction: compassPoint.needed,
  deepTime: flag,
  extrapolated: flag,
}));
export type PaleoDrift = Read<typeof paleoDrift>;

const pointPaleo = record(() => ({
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
export type PointPaleo = Read<typeof pointPaleo>;

const readState = oneOf('NOT_STARTED', 'OPEN', 'COMPLETED');
export type ReadState = Read<typeof readState>;

const readingCandidate = record(() => ({
  ordinal: number.needed,
  kind,
  track: track.or('SPECIES'),
  rarity: tier,
  samplesCollected: number.needed,
  samplesRequired: number.needed,
  completed: flag,
  /** Null until the player has found it, as `cardKey` is. */
  name: text.orNull,
  cardKey: text.orNull,
}));
export type ReadingCandidate = Read<typeof readingCandidate>;

const lowTide = record(() => ({
  openNow: flag,
  dropM: number.orNull,
  lowWaterAt: moment.orNull,
  /** The start of the next low tide. */
  turnAt: moment.orNull,
  /** The player has not scanned here during this low tide yet. */
  readingPending: flag,
}));
export type LowTide = Read<typeof lowTide>;

export const siteReading = record(() => ({
  candidateCount: number.orNull,
  completedCount: number.orNull,
  samplesCollected: number,
  samplesRequired: number,
  scanCount: number,
  /** An unknown state becomes "OPEN" or "NOT_STARTED", depending on the number of scans. */
  state: readState.orFrom(({ scanCount }) => (scanCount ? 'OPEN' : 'NOT_STARTED')),
  lastScanAt: text.orNull,
  /** A point by the sea. */
  tidal: flag,
  scannedToday: flag.optional,

  // Only in the response to a scan
  lowTide: lowTide.orNull.optional,
  candidates: listOf(readingCandidate).optional,
}));
export type SiteReading = Read<typeof siteReading>;

const refreshCauseCode = oneOf('WASHOUT', 'FROST_HEAVE', 'COVERAGE');

/** Why the site revived. `value` is millimetres of rain or degrees Celsius. */
const refreshCause = record(() => ({ code: refreshCauseCode.needed, value: number, at: text }));
export type RefreshCause = Read<typeof refreshCause>;

const pointRefresh = record(() => ({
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
export type PointRefresh = Read<typeof pointRefresh>;

export const drumCandidate = record(() => ({
  /** The Latin name. */
  taxonName: text,
  vernacularName: names.orNull,
  kind,
  silhouette: silhouette.orNull,
  ownedCopies: number,
}));
export type DrumCandidate = Read<typeof drumCandidate>;

const poolEntry = record(() => ({
  ...drumCandidate.fields,
  samplesCollected: number.optional,
  samplesRequired: number.optional,
  rarity: tier.optional,
}));
export type PoolEntry = Read<typeof poolEntry>;

/** What the player can still find at a site. */
export const pointPreview = record(() => ({
  next: poolEntry.orNull,
  /** May be shorter than `poolTotal`. */
  pool: listOf(poolEntry),
  poolTotal: countOf('pool'),
  /** How many of them are new to the player. */
  poolNew: number.orNull,
  lowTide: lowTide.orNull,
}));
export type PointPreview = Read<typeof pointPreview>;

/** Number of scans by all players. If `stepped`, the count is rounded down. */
const pointTraces = record(() => ({
  count: number.needed,
  stepped: flag,
  recency: oneOf('recent', 'none').optional,
}));
export type PointTraces = Read<typeof pointTraces>;

const signalPromise = oneOf('newCell', 'rarePart', 'realFind');
export type SignalPromise = Read<typeof signalPromise>;

const strongSignal = record(() => ({
  id: id.needed,
  promise: signalPromise.orNew,
  /** Null for a real find, as `albumName` and `volume` are. */
  albumKey: text.orNull,
  albumName: albumNameFields.orNull,
  volume: number.orNull,
  /** A gift of the newbie week. */
  gift: flag.orNull.optional,
}));
export type StrongSignal = Read<typeof strongSignal>;

export const firstFinder = record(() => ({
  state: oneOf('none', 'me', 'other', 'unknown').or('unknown'),
  /** For example "2026-11". */
  month: text.orNull,
  showYear: flag,
  mapFlag: flag,
  /** Only in the response to the scan that made this player the first finder. */
  justFound: flag.optional,
}));
export type FirstFinder = Read<typeof firstFinder>;

const mapPoint = record(() => ({
  id: id.needed,
  lat: latitude.needed,
  lng: longitude.needed,
  /** "TERRAIN" is an area. "UNKNOWN" is created by the app for the ground underfoot. */
  placement: oneOf('PLACE', 'TERRAIN', 'UNKNOWN').or('PLACE'),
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
export type MapPoint = Read<typeof mapPoint>;

/** Another player's recent terrain search nearby. */
const terrainPulse = record(() => ({
  scannedAt: moment.needed,
  lat: latitude.needed,
  lng: longitude.needed,
}));
export type TerrainPulse = Read<typeof terrainPulse>;
const nearestUnread = record({ point: mapPoint });
export type NearestUnread = Read<typeof nearestUnread>;

const around = {
  items: listOf(mapPoint),
  terrainPulses: listOf(terrainPulse).orNull,
  nearestUnread: nearestUnread.orNull,
  /** The server is still adding points here: request them again soon. */
  osmFillPending: flag,
};

export const mapPointsAnswer = record(() => ({
  ...around,
  /** The player can scan the ground underfoot, without a point. */
  firstScanHere: flag,
  weatherNow: weatherNow.orNull.optional,
  placeHere: placeHere.orNull.optional,
}));
export type MapPointsAnswer = Read<typeof mapPointsAnswer>;

/** What the device reports about the quality of its position. */
export const positionQuality = record({
  accuracyM: number.optional,
  mocked: oneOf(true).optional,
});
export type PositionQuality = Read<typeof positionQuality>;

export const terrainScanAnswer = record(() => ({
  ...around,
  scanRadiusM: number.orNull,
  osmSuggestError: flag,
  badgeUp: listOf(badgeUp).optional,
  scanner: scannerProgress.orNull.optional,
  walkTask: walkTaskAction.orNull.optional,
}));
export type TerrainScanAnswer = Read<typeof terrainScanAnswer>;

export const footRouteAnswer = record({
  /** Only "osrm_foot" is a walking route. */
  source: text,
  /** Longitude, latitude. One invalid position rejects the whole line. */
  coordinates: wholeListOf(pairOf(longitude, latitude)),
});
export type FootRouteAnswer = Read<typeof footRouteAnswer>;

/** Rough position derived from the IP address. Validated by the caller. */
export const geoHintAnswer = record({ lat: anything.optional, lng: anything.optional });
export type GeoHintAnswer = Read<typeof geoHintAnswer>;

/** Why the ground contains nothing, and where the nearest mapped layer is. */
export const scanCoverage = record(() => ({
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
export type ScanCoverage = Read<typeof scanCoverage>;

export const scanPreviewAnswer = record(() => ({
  geology: record({
    /** "found", or why there is no layer. The other fields are only present with "found". */
    status: text,
    unit: record({ formationName: text.orNull, nameKind: text, name: text }).optional,
    attribution: record({ datasetName: text.orNull, source: text }).optional,
  }),
  pool: record({
    /** "ok", "empty" or another. `dataset` is present with these two. */
    status: text,
    dataset: record({ source: text }).optional,
  }),
  coverage: scanCoverage.orNull,
}));
export type ScanPreviewAnswer = Read<typeof scanPreviewAnswer>;
