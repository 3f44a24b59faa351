import type { CardKind, EnvironmentCode, FindMoment, Tier } from '../../src/contract/card.ts';
import type { StarterKitItemId } from '../../src/contract/guidance.ts';
import type { LocalizedText, PouchStone, StudyAnswer } from '../../src/contract/pouch.ts';
import type { PushRegistration } from '../../src/contract/profile.ts';
import type { WalkSummary, WalkTask } from '../../src/contract/walks.ts';
import type { WeatherNow } from '../../src/contract/weather.ts';
import type { MetSet, Tally } from '../world/badges.ts';
import type { Report, Way } from '../world/walkedDistance.ts';

type SampleKind = 'FIND' | 'RECONSTRUCTION';

/** Replaces the id of a deleted player. */
export const deletedPlayerId = 'nobody';

/**
 * A spare find of a creature: to study, to give or to trade. Other players can receive it, so it
 * must not reveal where its finder was.
 */
export type SavedSample = {
  id: string;
  kind: SampleKind;
  finish: Tier;
  /** Only the month, once the spare has left its finder's pouch. */
  foundAt: string;
  /** The name of the place. */
  place: LocalizedText | null;
  /** The finder, if the spare came from another player. */
  scannerId?: string;
};

export type SavedCreature = {
  id: string;
  taxonId: string;
  kind: CardKind;
  /** Where the player first found it. Null if it only came from other players. */
  lat: number | null;
  lng: number | null;
  siteId: string | null;
  copies: number;
  /** If it only came from other players: when the first one arrived. */
  firstFoundAt: string;
  lastFoundAt: string;
  finish: Tier;
  layerId: string;
  environment: EnvironmentCode;
  weather: WeatherNow | null;
  moment: FindMoment | null;
  /** The giver, until the player has found the creature too. */
  gift: { kind?: 'trade'; fromId: string } | null;
  /** Names of the parts that it was assembled from. */
  parts: string[];
  studyStep: 1 | 2 | 3;
  /** Result of the last study, in case the response was lost. */
  studied?: Pick<StudyAnswer, 'xp' | 'scanner'>;
  samples: SavedSample[];
  /** Spares of other players that became part of this card. They are not in `samples`. */
  received: SavedSample[];
};

/** The card of a rock or a place. */
export type SavedGroundCard = {
  id: string;
  track: 'STRATUM' | 'PLACE';
  key: string;
  siteId: string | null;
  lat: number;
  lng: number;
  copies: number;
  firstFoundAt: string;
  lastFoundAt: string;
};

export type SavedAssembly = {
  taxonId: string;
  kind: CardKind;
  layerId: string;
  parts: { id: string; nameKey: string; siteId: string | null }[];
  required: string[];
  lat: number;
  lng: number;
  siteId: string | null;
  updatedAt: string;
};

export type SavedSite = {
  scans: number;
  lastScanAt: string;
  /**
   * The creatures that were completed at this site, with their number of samples. Older saves lack
   * the kind.
   */
  done: { ordinal: number; taxonId: string; kind?: CardKind; samples: number }[];
  /** The creature in progress: it needs more samples from this site. */
  begun: {
    ordinal: number;
    taxonId: string;
    kind: CardKind;
    samples: number;
    required: number;
  } | null;
  completedAt: string | null;
  /** Distance walked nearby since `completedAt`. */
  walkedM: number;
  revivals: number;
  /** The last day on which it gave a spare. */
  sampleDay: string | null;
};

/** Tallies that store a maximum instead of a sum. */
export type BestTally = 'oldestMa' | 'longestWalkKm';

export type SavedAlbum = { cells: Record<string, 'open' | 'gold'>; extras: string[] };

export type SavedWalk = {
  id: string;
  startedAt: string;
  lastAt: string;
  km: number;
  siteIds: string[];
  scans: number;
  newCards: string[];
  xpBefore: number;
  kitDone: StarterKitItemId[];
  path: { lat: number; lng: number; at: string }[];
};

/**
 * The progress of a player, stored as one JSON document. `saveTable.ts` has a line for each field.
 */
export type PlayerSave = {
  totalXp: number;
  /** The last level that was reported to the player. Null if that is the current one. */
  toldLevel: number | null;
  guestDemoEnded: boolean;
  /** Only for administrators. A value above 0 is their scan range. */
  adminRangeM?: number | null;
  timezone: string;

  position: Report | null;
  /** Distance tracking: see `extendWalk`. */
  way: Way | null;
  lastScan: { lat: number; lng: number; at: string } | null;
  recentScans: string[];
  firstScanDone: boolean;
  /** Reset with each new day in the player's time zone. */
  today: { day: string; scanned: string[]; albumsBegun: string[] };

  sites: Record<string, SavedSite>;
  /** Hidden sites that a terrain search has found. */
  uncovered: string[];
  creatures: Record<string, SavedCreature>;
  groundCards: Record<string, SavedGroundCard>;
  assemblies: Record<string, SavedAssembly>;
  autoAssembled: string[];
  albums: Record<string, SavedAlbum>;
  currentAlbum: string | null;
  /** Cards that were merged into others when a guest signed in: old id to new id. */
  joinedCards: Record<string, string>;
  target: { taxonId: string; suggested: boolean } | null;
  /** Creatures that the player has rejected as a goal. */
  declinedTargets: string[];

  /** Stones are owed until the player scans on known rock and the pouch has space. */
  charge: { lit: number; stonesOwed: number };
  stones: PouchStone[];
  nextHomeStoneAt: string;
  minerals: Record<string, number>;
  junk: string[];

  looks: Record<string, { isNew: boolean }>;
  worn: { body: string; frame: string; sticker: string | null };
  /** Counters, maximums and sets that badges are earned by. */
  tallies: Partial<Record<Tally, number>>;
  met: Partial<Record<MetSet, string[]>>;
  badges: Record<string, { grade: number; isNew: boolean }>;

  kit: {
    done: Partial<Record<StarterKitItemId, string>>;
    closedAt: string | null;
    screenSeen: boolean;
  };
  week: {
    days: string[];
    seen: boolean;
    shinyWaiting: boolean;
    signalWaiting: boolean;
    signalSite: string | null;
  };
  walkTask: WalkTask | null;
  /** The day on which the task was finished, and when that was first reported to the player. */
  walkTaskEnd: { day: string; toldAt: string | null } | null;
  walk: SavedWalk | null;
  walkSummary: WalkSummary | null;
  asksAnswered: string[];

  gameName: { adj: string; noun: string; chosen: boolean; renamedNotice: boolean };
  walkCall: { enabled: boolean; hour: number | null; asked: boolean };
  pushTokens: PushRegistration[];
  /** Time of the last push notification about news. Empty before the first one. */
  newsAt: string;
};
