import type { EnvironmentCode, FindMoment, Kind, Tier } from '../../src/contract/card.ts';
import type { StarterKitItemId } from '../../src/contract/guidance.ts';
import type { PouchStone, StudyAnswer, TextPair } from '../../src/contract/pouch.ts';
import type { PushRegistration } from '../../src/contract/profile.ts';
import type { WalkSummary, WalkTask } from '../../src/contract/walks.ts';
import type { WeatherNow } from '../../src/contract/weather.ts';
import type { Report, Way } from '../world/way.ts';

export type SampleKind = 'FIND' | 'RECONSTRUCTION';

/** In place of a player who is gone. */
export const nobody = 'nobody';

/**
 * A spare find of a creature: for study, as a gift, or to trade. It goes from hand to hand, and so holds nothing
 * that leads to where its finder was.
 */
export type SavedSample = {
  id: string;
  kind: SampleKind;
  finish: Tier;
  /** No more than the month once it has left its finder's pouch. */
  foundAt: string;
  /** The name of the place. */
  place: TextPair | null;
  /** Who found it, when it came from another player. */
  scannerId?: string;
};

export type SavedCreature = {
  id: string;
  taxonId: string;
  kind: Kind;
  /** Where the player first found it; null as long as others have given it. */
  lat: number | null;
  lng: number | null;
  siteId: string | null;
  copies: number;
  /** Or when it came, as long as others have given it. */
  firstFoundAt: string;
  lastFoundAt: string;
  finish: Tier;
  layerId: string;
  environment: EnvironmentCode;
  weather: WeatherNow | null;
  moment: FindMoment | null;
  /** From whom it came, until the player has found it too. */
  gift: { kind?: 'trade'; fromId: string } | null;
  /** The names of the parts that it was put together from. */
  parts: string[];
  studyStep: 1 | 2 | 3;
  /** What the last study brought, for a player whose answer was lost. */
  studied?: Pick<StudyAnswer, 'xp' | 'scanner'>;
  samples: SavedSample[];
  /** Spares of other players that went into the card, and so lie with no others. */
  received: SavedSample[];
};

/** A rock or a place. */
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
  kind: Kind;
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
  /** Which creature each read place of the site gave, in how many samples. */
  done: { ordinal: number; taxonId: string; samples: number }[];
  /** The place under way: more samples of the same creature lie there. */
  begun: {
    ordinal: number;
    taxonId: string;
    kind: Kind;
    samples: number;
    required: number;
  } | null;
  completedAt: string | null;
  /** Walked nearby since then. */
  walkedM: number;
  revivals: number;
  /** The day on which it last gave a spare. */
  sampleDay: string | null;
};

/** Tallies that keep the best instead of a sum. */
export type BestTally = 'oldestMa' | 'longestWalkKm' | 'fullestInterval';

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

/** What a player has done, kept as one document. Each field has its line in `saveTable.ts`. */
export type PlayerSave = {
  totalXp: number;
  /** Set while the player has not heard of a higher level: the last one that was told. */
  toldLevel: number | null;
  guestDemoEnded: boolean;
  /** Administrators only; above 0 it grants that reach. */
  adminRangeM?: number | null;
  timezone: string;

  position: Report | null;
  /** What the next position is measured from. */
  way: Way | null;
  lastScan: { lat: number; lng: number; at: string } | null;
  recentScans: string[];
  firstScanDone: boolean;
  /** Starts anew with each day of the player's calendar. */
  today: { day: string; scanned: string[]; albumsBegun: string[] };

  sites: Record<string, SavedSite>;
  /** Sites that a search of the ground has found. */
  uncovered: string[];
  creatures: Record<string, SavedCreature>;
  groundCards: Record<string, SavedGroundCard>;
  assemblies: Record<string, SavedAssembly>;
  autoAssembled: string[];
  albums: Record<string, SavedAlbum>;
  currentAlbum: string | null;
  /** Cards that went into another player's card at sign-in, by the id that they had before. */
  joinedCards: Record<string, string>;
  target: { taxonId: string; suggested: boolean } | null;
  /** Creatures that the player does not want to be led to. */
  declinedTargets: string[];

  /** Stones are owed until there is rock to take them from, and room for them. */
  charge: { lit: number; stonesOwed: number };
  stones: PouchStone[];
  nextHomeStoneAt: string;
  minerals: Record<string, number>;
  junk: string[];

  looks: Record<string, { isNew: boolean }>;
  worn: { body: string; frame: string; sticker: string | null };
  /** Counts and bests, and the different things met, that badges are earned by. */
  tallies: Record<string, number>;
  met: Record<string, string[]>;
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
  /** When the task was done, and when the player first heard of it. */
  walkTaskEnd: { day: string; toldAt: string | null } | null;
  walk: SavedWalk | null;
  walkSummary: WalkSummary | null;
  asksAnswered: string[];

  gameName: { adj: string; noun: string; chosen: boolean; renamedNotice: boolean };
  walkCall: { enabled: boolean; hour: number | null; asked: boolean };
  pushTokens: PushRegistration[];
  /** When a message last told what had come up by itself; empty before the first one. */
  newsAt: string;
};
