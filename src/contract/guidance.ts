import type { Kind } from './card.ts';
import type { ScannerProgress } from './scanner.ts';

export type StarterKitItemId =
  | 'firstCard'
  | 'openStone'
  | 'pickTarget'
  | 'pointScan'
  | 'threeInAlbum'
  | 'openAlbum'
  | 'strongSignal';
/** The goal of the item, in the same order. */
export type StarterKitItemKind =
  | 'firstCard'
  | 'stoneOpened'
  | 'targetSet'
  | 'pointScan'
  | 'albumCells'
  | 'albumOpened'
  | 'strongSignal';

export type StarterKitItem = {
  id: StarterKitItemId;
  kind: StarterKitItemKind;
  count: number | null;
  done: boolean;
  doneAt: string | null;
  substituted: boolean;
};

/** The first goals, with a reward for all of them. */
export type StarterKit = {
  status: 'open' | 'closed';
  done: number;
  total: number;
  items: StarterKitItem[];
  next: StarterKitItemId | null;
  closedAt: string | null;
  /** When the closing screen is due: "afterWalk" waits until no walk is under way. */
  screen: 'none' | 'show' | 'afterWalk';
  reward: { xp: number; lookId: string };

  // After an action
  doneNow?: StarterKitItemId[];
  scanner?: ScannerProgress | null;
  // In a walk summary
  doneOnWalk?: StarterKitItemId[];
};

export type NewbieGiftKind = 'signal' | 'shinyNext' | 'xp' | 'cosmetic' | 'weekScreen';
type NewbieGiftState = 'ahead' | 'waiting' | 'given';
export type NewbieGift = {
  /** The cell that brings it. */
  cell: number;
  kind: NewbieGiftKind;
  xp?: number | null;
  state: NewbieGiftState;
};

/** The oldest creature of the week. */
export type WeekOldestFind = { name: string; ageMa: number; kind: Kind };

/** What the whole week has brought. */
export type WeekScreenPending = {
  days: number;
  creatures: number;
  shiny: number;
  km: number | null;
  oldest: WeekOldestFind | null;
};

/** A strip of seven cells, one filled on each of the first days of play. */
export type NewbieWeek = {
  cells: number;
  filled: number;
  todayCounted: boolean;
  gifts: NewbieGift[];
  showOnMap: boolean;
  /** The week's summary, still to be shown. */
  screenPending: WeekScreenPending | null;
  /** Gifts of an earlier scheme were granted to this player. */
  legacyGifts: boolean;
};

/** The cell that a scan filled. */
export type NewbieDay = {
  cell: number;
  gift: { kind: NewbieGiftKind; state: NewbieGiftState; xp?: number; lookId?: string } | null;
};

/** An offer to ask the player for something, shown over the map at a quiet moment. */
export type SoftAskOffer = { kind: 'notifications' } | { kind: 'signin'; trigger: string };

export type AskCarrierAnswer = { ask: SoftAskOffer | null };

export type AskOutcome =
  | { kind: 'notifications'; outcome: 'system_granted' | 'system_denied' | 'later' }
  /** The trigger of the offer, or "need" for the login wall. */
  | { kind: 'signin'; trigger: string; outcome: 'later' | 'signed_in' };

export type StarterKitEvent = 'albumOpened';
export type StarterKitEventAnswer = { starterKit: StarterKit | null };

/** The ground under the player, as the first-run introduction tells it. */
export type PlaceHere = {
  /** Such as "Late Cretaceous". */
  epochId: string | null;
  ageMa: number;
  /** The older bound. */
  ageFromMa: number;
  ageToMa: number;
  /** "MARINE", "MARGINAL" or "TERRESTRIAL"; any other is not told. */
  environment: string;
};

export type PlaceHereAnswer = { placeHere: PlaceHere | null };
