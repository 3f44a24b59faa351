import { albumReport } from './album.ts';
import { badgeUp } from './badges.ts';
import {
  assemblyProgress,
  card,
  environmentCode,
  findDistance,
  kind,
  locality,
  tier,
  track,
} from './card.ts';
import { newbieDay, starterKit } from './guidance.ts';
import { inviteGift } from './invites.ts';
import {
  drumCandidate,
  firstFinder,
  pointPreview,
  positionQuality,
  scanCoverage,
  siteReading,
} from './mapPoints.ts';
import { scanPouchStone } from './pouch.ts';
import { scannerProgress } from './scanner.ts';
import {
  anything,
  cappedCount,
  flag,
  type Infer,
  id,
  latitude,
  listOf,
  longitude,
  nonEmptyText,
  number,
  object,
  oneOf,
  strictListOf,
  text,
} from './schema.ts';
import { currentWalk, walkTaskAction } from './walks.ts';

export const scanRequest = object(() => ({
  ...positionQuality.fields,
  /** Absent for a scan of the ground underfoot. */
  mapPointId: id.optional,
  lat: latitude.required,
  lng: longitude.required,
  /** Created by the app, and reused when it sends the scan again. */
  idempotencyKey: nonEmptyText.required,
}));
export type ScanRequest = Infer<typeof scanRequest>;

const scanStatus = oneOf('card', 'sample', 'site_read', 'no_content');
export type ScanStatus = Infer<typeof scanStatus>;

const scanGeology = object(() => ({
  /** "found", or why there is none, with `source` and `reason`. */
  status: text,
  source: text.optional,
  reason: text.optional,
  age: object({ topMa: number.required, bottomMa: number.required }).optional,
  unit: object({
    name: text,
    nameKind: text,
    formationName: text.orNull,
    lithology: text.orNull,
  }).optional,
  environment: object({ kind: environmentCode }).optional,
  attribution: object({ source: text, datasetName: text.orNull }).optional,
}));
export type ScanGeology = Infer<typeof scanGeology>;

const scanSample = object(() => ({
  id: id.default(''),
  ordinal: number,
  /** `ordinal` of one of the reading's candidates. */
  candidateOrdinal: number.default(-1),
  kind,
  track: track.default('SPECIES'),
  rarity: tier,
  /** A part of a rare creature, for example "part.vertebrate.vertebra". */
  part: object({ nameKey: nonEmptyText.required }).orNull,
  name: text.orNull,
  /** The readout was clean. */
  calibrated: flag,
}));
export type ScanSample = Infer<typeof scanSample>;

/** 1 to 4 creatures of the site, including the find. */
const scanDrum = object({ plates: strictListOf(drumCandidate), winnerIndex: number.required });
export type ScanDrum = Infer<typeof scanDrum>;

/**
 * Every few scans (`every`) fill the charge. The scan that fills it is bright and gives a stone.
 */
export const scanCharge = object(() => ({
  lit: number.required,
  every: cappedCount.required,
  stonePending: flag,
}));
export type ScanCharge = Infer<typeof scanCharge>;

const scanChargeResult = object(() => ({
  counted: flag,
  /** This scan filled the charge. */
  fifth: flag,
  every: cappedCount.required,
  lit: number.required,
  bonusXp: number,
  stone: oneOf('given', 'pendingNoRock', 'pendingTrayFull').orNull,
}));
export type ScanChargeResult = Infer<typeof scanChargeResult>;

export const scanAnswer = object(() => ({
  status: scanStatus.orUnknown.required,
  /** With "no_content": "no_geology", "no_age", "unfossiliferous_rock", "empty_pool" or another. */
  reason: text.optional,
  /** The response repeats that of an earlier request with the same idempotency key. */
  replayed: flag,
  site: object({
    siteKey: text,
    /** Null for a scan of the ground underfoot. */
    mapPointId: id.orNull,
    lat: number,
    lng: number,
    playerLat: number,
    playerLng: number,
  }),
  geology: scanGeology,
  layerStats: object({ samples: number, missing: listOf(text) }).orNull,
  coverage: scanCoverage.orNull.optional,
  dataset: anything.optional,

  // The find
  sample: scanSample.optional,
  card: card.optional,
  assembly: assemblyProgress.orNull.optional,
  drum: scanDrum.optional,
  calibration: object({ savedMinutes: number }).optional,
  placeCard: card.orNull.optional,
  stratumCard: card.orNull.optional,
  /** With "no_content": the nearest real find. */
  nearest: object({ locality, distance: findDistance, taxonCount: number }).orNull.optional,

  // The point after the scan
  reading: siteReading.optional,
  preview: pointPreview.orNull.optional,
  firstFinder: firstFinder.orNull.optional,

  // The player after the scan
  /** Null if the scan gave no experience. */
  scanner: scannerProgress.orNull.optional,
  album: albumReport.orNull.optional,
  badgeUp: listOf(badgeUp).optional,
  walkTask: walkTaskAction.orNull.optional,
  walk: currentWalk.orNull.optional,
  pouchStone: scanPouchStone.orNull.optional,
  scanCharge: scanChargeResult.orNull.optional,
  newbieDay: newbieDay.orNull.optional,
  starterKit: starterKit.orNull.optional,
  invite: object({ gift: inviteGift.orNull }).orNull.optional,
}));
export type ScanAnswer = Infer<typeof scanAnswer>;

export const layerSamplesAnswer = object({ samples: listOf(scanSample) });
export type LayerSamplesAnswer = Infer<typeof layerSamplesAnswer>;
