import type { AlbumReport } from './album.ts';
import type { BadgeUp } from './badges.ts';
import type {
  Assembly,
  Card,
  EnvironmentCode,
  FindDistance,
  Kind,
  Locality,
  Tier,
  Track,
} from './card.ts';
import type { NewbieDay, StarterKit } from './guidance.ts';
import type { InviteGift } from './invites.ts';
import type {
  DrumCandidate,
  FirstFinder,
  PointPreview,
  PositionQuality,
  ScanCoverage,
  SiteReading,
} from './mapPoints.ts';
import type { ScanPouchStone } from './pouch.ts';
import type { ScannerProgress } from './scanner.ts';
import type { CurrentWalk, WalkTaskAction } from './walks.ts';

export type ScanRequest = PositionQuality & {
  /** Absent for the ground underfoot. */
  mapPointId?: string;
  lat: number;
  lng: number;
  /** Made on the phone and reused when the scan is sent again. */
  idempotencyKey: string;
};

export type ScanStatus = 'card' | 'sample' | 'site_read' | 'no_content';
type NoContentReason =
  'no_geology' | 'no_age' | 'unfossiliferous_rock' | 'empty_pool' | 'dataset_unavailable';

export type ScanGeology = {
  /** "found", or why there is none, with `source` and `reason`. */
  status: string;
  source?: string;
  reason?: string;
  age?: { topMa: number; bottomMa: number };
  unit?: {
    name: string;
    nameKind: string;
    formationName: string | null;
    lithology: string | null;
  };
  environment?: { kind: EnvironmentCode };
  attribution?: { source: string; datasetName: string | null };
};

export type ScanSample = {
  id: string;
  ordinal: number;
  /** The `ordinal` of an entry of the reading's candidates. */
  candidateOrdinal: number;
  kind: Kind;
  track: Track;
  rarity: Tier;
  /** A part of a rare creature, such as "part.vertebrate.vertebra". */
  part: { nameKey: string } | null;
  name: string | null;
  /** A clean readout. */
  calibrated: boolean;
};

/** 1 to 4 creatures of the site, the find among them. */
export type ScanDrum = { plates: DrumCandidate[]; winnerIndex: number };

/** Every so many counted scans one is bright and brings a stone. */
export type ScanCharge = { lit: number; every: number; stonePending: boolean };

export type ScanChargeResult = {
  counted: boolean;
  /** This scan completed the gauge. */
  fifth: boolean;
  every: number;
  lit: number;
  bonusXp: number;
  stone: 'given' | 'pendingNoRock' | 'pendingTrayFull' | null;
};

export type ScanAnswer = {
  status: ScanStatus;
  /** With "no_content". */
  reason?: NoContentReason;
  /** The server gave the answer of an earlier request with the same key. */
  replayed: boolean;
  site: {
    siteKey: string;
    /** Null for the ground underfoot. */
    mapPointId: string | null;
    lat: number;
    lng: number;
    playerLat: number;
    playerLng: number;
  };
  geology: ScanGeology;
  layerStats: { samples: number; missing: string[] } | null;
  coverage?: ScanCoverage | null;
  dataset?: object | null;

  // What was found
  sample?: ScanSample;
  card?: Card;
  assembly?: Assembly | null;
  drum?: ScanDrum;
  calibration?: { savedMinutes: number };
  placeCard?: Card | null;
  stratumCard?: Card | null;
  /** With "no_content": the nearest real find. */
  nearest?: { locality: Locality; distance: FindDistance; taxonCount: number } | null;

  // The point after the scan
  reading?: SiteReading;
  preview?: PointPreview | null;
  firstFinder?: FirstFinder | null;

  // The player after the scan
  /** Null when no experience was given. */
  scanner?: ScannerProgress | null;
  album?: AlbumReport | null;
  badgeUp?: BadgeUp[];
  walkTask?: WalkTaskAction | null;
  walk?: CurrentWalk | null;
  pouchStone?: ScanPouchStone | null;
  scanCharge?: ScanChargeResult | null;
  newbieDay?: NewbieDay | null;
  starterKit?: StarterKit | null;
  invite?: { gift: InviteGift | null } | null;
};

export type LayerSamplesAnswer = { samples: ScanSample[] };
