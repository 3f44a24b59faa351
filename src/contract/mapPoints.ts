import type { AlbumNameFields } from './album.ts';
import type { BadgeUp } from './badges.ts';
import type { EnvironmentCode, Kind, Names, Silhouette, Tier, Track } from './card.ts';
import type { PlaceHere } from './guidance.ts';
import type { ScannerProgress } from './scanner.ts';
import type { WalkTaskAction } from './walks.ts';
import type { WeatherNow } from './weather.ts';

/** Somebody else's terrain search nearby. */
export type TerrainPulse = { scannedAt: string; lat: number; lng: number };
export type NearestUnread = { point: MapPoint };

export type MapPointsAnswer = {
  items: MapPoint[];
  terrainPulses: TerrainPulse[] | null;
  nearestUnread: NearestUnread | null;
  /** The ground underfoot may be scanned without a point. Only `true` counts. */
  firstScanHere: boolean;
  weatherNow?: WeatherNow | null;
  /** The server is still marking points here: worth asking again soon. */
  osmFillPending: boolean;
  placeHere?: PlaceHere | null;
};

/** What the phone knows of its position's quality. */
export type PositionQuality = { accuracyM?: number; mocked?: true };

export type TerrainScanAnswer = {
  items: MapPoint[];
  terrainPulses: TerrainPulse[] | null;
  nearestUnread: NearestUnread | null;
  osmFillPending: boolean;
  scanRadiusM: number | null;
  osmSuggestError: boolean;
  badgeUp?: BadgeUp[];
  scanner?: ScannerProgress | null;
  walkTask?: WalkTaskAction | null;
};

export type MapPoint = {
  id: string;
  lat: number;
  lng: number;
  /** "TERRAIN" is an area. "UNKNOWN" is the phone's own point for the ground underfoot. */
  placement: 'PLACE' | 'TERRAIN' | 'UNKNOWN';
  /** How near the player must stand to scan it. */
  radiusMeters: number;
  /** From the asked position, as `inRange` is. */
  distanceMeters: number;
  inRange: boolean;
  location: PointLocation | null;
  paleo: PointPaleo | null;
  reading: SiteReading | null;
  refresh: PointRefresh | null;
  /** Null while the player is too far to be told. */
  preview: PointPreview | null;
  traces?: PointTraces | null;
  signal?: StrongSignal | null;
  firstFinder?: FirstFinder | null;
};

/** The picture is an absolute address or a path on the server. */
export type PointLocation = { name: string; description: string; imageUrl: string | null };

export type PointPaleo = {
  hasGeology: boolean;
  /** Such as "CRETACEOUS". */
  epochKey: string | null;
  epochName: string | null;
  /** The younger bound. */
  epochTopMa: number | null;
  epochBottomMa: number | null;
  hasConfirmedNearby: boolean;
  hasSomeoneToFind?: boolean | null;
  environment: EnvironmentCode | null;
  /** The geological layer. */
  unitId: string | null;
  rockKey: string | null;
  drift: PaleoDrift | null;
  radiusMeters: number;
};

export type CompassPoint = 'N' | 'NE' | 'E' | 'SE' | 'S' | 'SW' | 'W' | 'NW';

/** How far the ground has moved since that age. Only the order of magnitude when flagged. */
export type PaleoDrift = {
  distanceM: number;
  direction: CompassPoint;
  deepTime: boolean;
  extrapolated: boolean;
};

export type ReadState = 'NOT_STARTED' | 'OPEN' | 'COMPLETED';

export type SiteReading = {
  state: ReadState;
  candidateCount: number;
  completedCount: number;
  samplesCollected: number;
  samplesRequired: number;
  scanCount: number;
  lastScanAt: string | null;
  /** A point by the sea. */
  tidal: boolean;
  scannedToday?: boolean;

  // In the answer to a scan
  lowTide?: LowTide | null;
  candidates?: ReadingCandidate[];
};

export type ReadingCandidate = {
  ordinal: number;
  kind: Kind;
  track: Track;
  rarity: Tier;
  samplesCollected: number;
  samplesRequired: number;
  completed: boolean;
  /** Null until it is found, as `cardKey` is. */
  name: string | null;
  cardKey: string | null;
};

type RefreshCauseCode = 'WASHOUT' | 'FROST_HEAVE' | 'COVERAGE';

/** Why a site revived: the value is millimetres of rain or degrees Celsius. */
export type RefreshCause = { code: RefreshCauseCode; value: number; at: string };

export type PointRefresh = {
  depleted: boolean;
  /** Revived: the site can be read again. */
  available: boolean;
  cause: RefreshCause | null;
  revivalReason: 'rain' | 'frost' | 'walk' | null;
  /** 0 to 1, the way to the next revival. */
  coverageShare: number | null;
  passes: number;
  nextThresholdPasses: number;
  passesToNext: number;
  metersToNext: number;
  refreshCount: number;
  lastCause: RefreshCauseCode | null;
};

/** What a site may still give. */
export type PointPreview = {
  next: PoolEntry | null;
  /** May be shorter than `poolTotal`. */
  pool: PoolEntry[];
  poolTotal: number;
  /** How many of them the player does not own. */
  poolNew: number | null;
  lowTide: LowTide | null;
};

export type DrumCandidate = {
  /** The Latin name. */
  taxonName: string;
  vernacularName: Names | null;
  kind: Kind;
  silhouette: Silhouette | null;
  ownedCopies: number;
};

export type PoolEntry = DrumCandidate & {
  samplesCollected?: number;
  samplesRequired?: number;
  rarity?: Tier;
};

export type LowTide = {
  openNow: boolean;
  dropM: number | null;
  lowWaterAt: string | null;
  /** When the water next pulls back. */
  turnAt: string | null;
  /** The low-tide scan of this tide is still to be taken. */
  readingPending: boolean;
};

/** Scans by all players; a stepped count is a lower bound. */
export type PointTraces = { count: number; stepped: boolean; recency?: 'recent' | 'none' };

export type StrongSignal = {
  id: string;
  promise: 'newCell' | 'rarePart' | 'realFind';
  /** Null for a real find, as `albumName` and `volume` are. */
  albumKey: string | null;
  albumName: AlbumNameFields | null;
  volume: number | null;
  /** A gift of the player's first week. */
  gift?: boolean | null;
};

export type FirstFinder = {
  state: 'none' | 'me' | 'other' | 'unknown';
  /** Such as "2026-11". */
  month: string | null;
  showYear: boolean;
  mapFlag: boolean;
  /** In the answer to the scan that made the player the first. */
  justFound?: boolean;
};

export type FootRouteAnswer = {
  /** Anything but "osrm_foot" is no route on foot. */
  source: string;
  /** Longitude, latitude. */
  coordinates: [number, number][];
};

/** Rough position from the network address. Checked before use. */
export type GeoHintAnswer = { lat?: unknown; lng?: unknown };

/** Why the ground gives nothing, and where the nearest mapped layer lies. */
export type ScanCoverage = {
  /** "NEAR_LAYER": a layer was found nearby. */
  step: string | null;
  reason: 'FOSSIL_FREE' | 'EMPTY' | 'NO_AGE' | null;
  nearKm: number | null;
  bearingDeg: number | null;
  rock: 'PLUTONIC' | 'METAMORPHIC' | null;
  unitName: string | null;
  source: string | null;
  age?: unknown;
};

export type ScanPreviewAnswer = {
  geology: {
    /** "found", or why there is none. The rest comes with "found". */
    status: string;
    unit?: { formationName: string | null; nameKind: string; name: string };
    attribution?: { datasetName: string | null; source: string };
  };
  pool: {
    /** "ok", "empty" or another; the data set comes with these two. */
    status: string;
    dataset?: { source: string };
  };
  coverage: ScanCoverage | null;
};
