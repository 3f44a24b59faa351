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
import {
  anything,
  flag,
  id,
  latitude,
  listOf,
  longitude,
  number,
  oneOf,
  pieces,
  type Read,
  record,
  text,
  wholeListOf,
  word,
} from './reading.ts';
import { scannerProgress } from './scanner.ts';
import { currentWalk, walkTaskAction } from './walks.ts';

export const scanRequest = record(() => ({
  ...positionQuality.fields,
  /** Absent for a scan of the ground underfoot. */
  mapPointId: id.optional,
  lat: latitude.needed,
  lng: longitude.needed,
  /** Created by the app, and reused when it sends the scan again. */
  idempotencyKey: word.needed,
}));
export type ScanRequest = Read<typeof scanRequest>;

const scanStatus = oneOf('card', 'sample', 'site_read', 'no_content');
export type ScanStatus = Read<typeof scanStatus>;

const scanGeology = record(() => ({
  /** "found", or why there is none, with `source` and `reason`. */
  status: text,
  source: text.optional,
  reason: text.optional,
  age: record({ topMa: number.needed, bottomMa: number.needed }).optional,
  unit: record({
    name: text,
    nameKind: text,
    formationName: text.orNull,
    lithology: text.orNull,
  }).optional,
  environment: record({ kind: environmentCode }).optional,
  attribution: record({ source: text, datasetName: text.orNull }).optional,
}));
export type ScanGeology = Read<typeof scanGeology>;

const scanSample = record(() => ({
  id: id.or(''),
  ordinal: number,
  /** `ordinal` of one of the reading's candidates. */
  candidateOrdinal: number.or(-1),
  kind,
  track: track.or('SPECIES'),
  rarity: tier,
  /** A part of a rare creature, for example "part.vertebrate.vertebra". */
  part: record({ nameKey: word.needed }).orNull,
  name: text.orNull,
  /** The readout was clean. */
  calibrated: flag,
}));
export type ScanSample = Read<typeof scanSample>;

/** 1 to 4 creatures of the site, including the find. */
const scanDrum = record({ plates: wholeListOf(drumCandidate), winnerIndex: number.needed });
export type ScanDrum = Read<typeof scanDrum>;

/**
 * Every few scans (`every`) fill the charge. The scan that fills it is bright and gives a stone.
 */
export const scanCharge = record(() => ({
  lit: number.needed,
  every: pieces.needed,
  stonePending: flag,
}));
export type ScanCharge = Read<typeof scanCharge>;

const scanChargeResult = record(() => ({
  counted: flag,
  /** This scan filled the charge. */
  fifth: flag,
  every: pieces.needed,
  lit: number.needed,
  bonusXp: number,
  stone: oneOf('given', 'pendingNoRock', 'pendingTrayFull').orNull,
}));
export type ScanChargeResult = Read<typeof scanChargeResult>;

export const scanAnswer = record(() => ({
  status: scanStatus.orNew.needed,
  /** With "no_content": "no_geology", "no_age", "unfossiliferous_rock", "empty_pool" or another. */
  reason: text.optional,
  /** The response repeats that of an earlier request with the same idempotency key. */
  replayed: flag,
  site: record({
    siteKey: text,
    /** Null for a scan of the ground underfoot. */
    mapPointId: id.orNull,
    lat: number,
    lng: number,
    playerLat: number,
    playerLng: number,
  }),
  geology: scanGeology,
  layerStats: record({ samples: number, missing: listOf(text) }).orNull,
  coverage: scanCoverage.orNull.optional,
  dataset: anything.optional,

  // The find
  sample: scanSample.optional,
  card: card.optional,
  assembly: assemblyProgress.orNull.optional,
  drum: scanDrum.optional,
  calibration: record({ savedMinutes: number }).optional,
  placeCard: card.orNull.optional,
  stratumCard: card.orNull.optional,
  /** With "no_content": the nearest real find. */
  nearest: record({ locality, distance: findDistance, taxonCount: number }).orNull.optional,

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
  invite: record({ gift: inviteGift.orNull }).orNull.optional,
}));
export type ScanAnswer = Read<typeof scanAnswer>;

export const layerSamplesAnswer = record({ samples: listOf(scanSample) });
export type LayerSamplesAnswer = Read<typeof layerSamplesAnswer>;
