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

/** The picture is an absolute address or a path on the server. */
const pointLocation = record(() => ({ name: text, description: text, imageUrl: text.orNull }));
export type PointLocation = Read<typeof pointLocation>;

const compassPoint = oneOf('N', 'NE', 'E', 'SE', 'S', 'SW', 'W', 'NW');
export type CompassPoint = Read<typeof compassPoint>;

/** How far the ground has moved since that age. Only the order of magnitude when flagged. */
const paleoDrift = record(() => ({
  distanceM: number.needed,
  direction: compassPoint.needed,
  deepTime: flag,
  extrapolated: flag,
}));
export type PaleoDrift = Read<typeof paleoDrift>;

const pointPaleo = record(() => ({
  hasGeology: flag,
  /** Such as "CRETACEOUS". */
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
  /** Null until it is found, as `cardKey` is. */
  name: text.orNull,
  cardKey: text.orNull,
}));
export type ReadingCandidate = Read<typeof readingCandidate>;

const lowTide = record(() => ({
  openNow: flag,
  dropM: number.orNull,
  lowWaterAt: moment.orNull,
  /** When the water next pulls back. */
  turnAt: moment.orNull,
  /** The low-tide scan of this tide is still to be taken. */
  readingPending: flag,
}));
export type LowTide = Read<typeof lowTide>;

export const siteReading = record(() => ({
  candidateCount: number.orNull,
  completedCount: number.orNull,
  samplesCollected: number,
  samplesRequired: number,
  scanCount: number,
  /** The player has been there, or not yet: as much is known also of another state. */
  state: readState.orFrom(({ scanCount }) => (scanCount ? 'OPEN' : 'NOT_STARTED')),
  lastScanAt: text.orNull,
  /** A point by the sea. */
  tidal: flag,
  scannedToday: flag.optional,

  // In the answer to a scan
  lowTide: lowTide.orNull.optional,
  candidates: listOf(readingCandidate).optional,
}));
export type SiteReading = Read<typeof siteReading>;

const refreshCauseCode = oneOf('WASHOUT', 'FROST_HEAVE', 'COVERAGE');

/** Why a site revived: the value is millimetres of rain or degrees Celsius. */
const refreshCause = record(() => ({ code: refreshCauseCode.needed, value: number, at: text }));
export type RefreshCause = Read<typeof refreshCause>;

const pointRefresh = record(() => ({
  depleted: flag,
  /** Revived: the site can be read again. */
  available: flag,
  cause: refreshCause.orNull,
  revivalReason: oneOf('rain', 'frost', 'walk').orNull,
  /** 0 to 1, the way to the next revival. */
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

/** What a site may still give. */
export const pointPreview = record(() => ({
  next: poolEntry.orNull,
  /** May be shorter than `poolTotal`. */
  pool: listOf(poolEntry),
  poolTotal: countOf('pool'),
  /** How many of them the player does not own. */
  poolNew: number.orNull,
  lowTide: lowTide.orNull,
}));
export type PointPreview = Read<typeof pointPreview>;

/** Scans by all players; a stepped count is a lower bound. */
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
  /** A gift of the player's first week. */
  gift: flag.orNull.optional,
}));
export type StrongSignal = Read<typeof strongSignal>;

export const firstFinder = record(() => ({
  state: oneOf('none', 'me', 'other', 'unknown').or('unknown'),
  /** Such as "2026-11". */
  month: text.orNull,
  showYear: flag,
  mapFlag: flag,
  /** In the answer to the scan that made the player the first. */
  justFound: flag.optional,
}));
export type FirstFinder = Read<typeof firstFinder>;

const mapPoint = record(() => ({
  id: id.needed,
  lat: latitude.needed,
  lng: longitude.needed,
  /** "TERRAIN" is an area. "UNKNOWN" is the phone's own point for the ground underfoot. */
  placement: oneOf('PLACE', 'TERRAIN', 'UNKNOWN').or('PLACE'),
  /** How near the player must stand to scan it. */
  radiusMeters: number,
  /** From the asked position, as `inRange` is. */
  distanceMeters: number,
  inRange: flag,
  location: pointLocation.orNull,
  paleo: pointPaleo.orNull,
  reading: siteReading.orNull,
  refresh: pointRefresh.orNull,
  /** Null while the player is too far to be told. */
  preview: pointPreview.orNull,
  traces: pointTraces.orNull.optional,
  signal: strongSignal.orNull.optional,
  firstFinder: firstFinder.orNull.optional,
}));
export type MapPoint = Read<typeof mapPoint>;

/** Somebody else's terrain search nearby. */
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
  /** The server is still marking points here: worth asking again soon. */
  osmFillPending: flag,
};

export const mapPointsAnswer = record(() => ({
  ...around,
  /** The ground underfoot may be scanned without a point. */
  firstScanHere: flag,
  weatherNow: weatherNow.orNull.optional,
  placeHere: placeHere.orNull.optional,
}));
export type MapPointsAnswer = Read<typeof mapPointsAnswer>;

/** What the phone knows of its position's quality. */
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
  /** Anything but "osrm_foot" is no route on foot. */
  source: text,
  /** Longitude, latitude. A line that lacks a corner leads nowhere. */
  coordinates: wholeListOf(pairOf(longitude, latitude)),
});
export type FootRouteAnswer = Read<typeof footRouteAnswer>;

/** Rough position from the network address. Checked before use. */
export const geoHintAnswer = record({ lat: anything.optional, lng: anything.optional });
export type GeoHintAnswer = Read<typeof geoHintAnswer>;

/** Why the ground gives nothing, and where the nearest mapped layer lies. */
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
    /** "found", or why there is none. The rest comes with "found". */
    status: text,
    unit: record({ formationName: text.orNull, nameKind: text, name: text }).optional,
    attribution: record({ datasetName: text.orNull, source: text }).optional,
  }),
  pool: record({
    /** "ok", "empty" or another; the data set comes with these two. */
    status: text,
    dataset: record({ source: text }).optional,
  }),
  coverage: scanCoverage.orNull,
}));
export type ScanPreviewAnswer = Read<typeof scanPreviewAnswer>;
