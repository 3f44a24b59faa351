import { kind } from './card.ts';
import {
  countOf,
  flag,
  id,
  listOf,
  number,
  oneBy,
  oneOf,
  pieces,
  type Read,
  record,
  text,
  word,
} from './reading.ts';
import { scannerProgress } from './scanner.ts';

export const starterKitItemId = oneOf(
  'firstCard',
  'openStone',
  'pickTarget',
  'pointScan',
  'threeInAlbum',
  'openAlbum',
  'strongSignal',
);
export type StarterKitItemId = Read<typeof starterKitItemId>;
/** The goals, in the same order as the ids. A newer server may have others. */
const starterKitItemKind = oneOf(
  'firstCard',
  'stoneOpened',
  'targetSet',
  'pointScan',
  'albumCells',
  'albumOpened',
  'strongSignal',
);
export type StarterKitItemKind = Read<typeof starterKitItemKind>;

const starterKitItem = record(() => ({
  id: starterKitItemId.orNew.needed,
  kind: starterKitItemKind.orNew,
  count: number.orNull,
  done: flag,
  doneAt: text.orNull,
  substituted: flag,
}));
export type StarterKitItem = Read<typeof starterKitItem>;

/** The player's first goals, with one reward for completing all of them. */
export const starterKit = record(() => ({
  status: oneOf('open', 'closed').orNew.needed,
  items: listOf(starterKitItem),
  done: number.orFrom(({ items }) => (items as StarterKitItem[]).filter(({ done }) => done).length),
  total: countOf('items'),
  next: starterKitItemId.orNew.orNull,
  closedAt: text.orNull,
  /** When to show the closing screen. "afterWalk": once no walk is active. */
  screen: oneOf('none', 'show', 'afterWalk').or('none'),
  reward: record({ xp: number, lookId: id.or('') }),

  // After an action
  doneNow: listOf(starterKitItemId.orNew).optional,
  scanner: scannerProgress.orNull.optional,
  // In a walk summary
  doneOnWalk: listOf(starterKitItemId.orNew).optional,
}));
export type StarterKit = Read<typeof starterKit>;

const newbieGiftKind = oneOf('signal', 'shinyNext', 'xp', 'cosmetic', 'weekScreen');
export type NewbieGiftKind = Read<typeof newbieGiftKind>;
const newbieGiftState = oneOf('ahead', 'waiting', 'given').or('ahead');
const newbieGift = record(() => ({
  /** The cell that earns the gift. */
  cell: number.needed,
  kind: newbieGiftKind.orNew,
  xp: number.orNull.optional,
  state: newbieGiftState,
}));
export type NewbieGift = Read<typeof newbieGift>;

/** The oldest creature of the week. */
const weekOldestFind = record(() => ({ name: word.needed, ageMa: number.orNull, kind }));
export type WeekOldestFind = Read<typeof weekOldestFind>;

/** The summary of the whole week. */
const weekScreenPending = record(() => ({
  days: number.orNull,
  creatures: number.needed,
  shiny: number.orNull,
  km: number.orNull,
  oldest: weekOldestFind.orNull,
}));
export type WeekScreenPending = Read<typeof weekScreenPending>;

/** Seven cells. Each of the first days of play fills one. */
export const newbieWeek = record(() => ({
  cells: pieces.or(7),
  filled: number.needed,
  todayCounted: flag,
  gifts: listOf(newbieGift),
  showOnMap: flag,
  /** The week's summary, until it has been shown. */
  screenPending: weekScreenPending.orNull,
  /** The player has received gifts under an earlier version of these rules. */
  legacyGifts: flag,
}));
export type NewbieWeek = Read<typeof newbieWeek>;

/** The cell that a scan filled. */
export const newbieDay = record({
  cell: number.needed,
  gift: record({
    kind: newbieGiftKind.orNew,
    state: newbieGiftState,
    xp: number.optional,
    lookId: id.optional,
  }).orNull,
});
export type NewbieDay = Read<typeof newbieDay>;

/** An offer or question to the player, shown over the map when nothing else is. */
export const softAskOffer = oneBy('kind', {
  notifications: {},
  signin: { trigger: word.needed },
});
export type SoftAskOffer = Read<typeof softAskOffer>;

export const askCarrierAnswer = record({ ask: softAskOffer.orNull });
export type AskCarrierAnswer = Read<typeof askCarrierAnswer>;

export type AskOutcome =
  | { kind: 'notifications'; outcome: 'system_granted' | 'system_denied' | 'later' }
  /** The trigger of the offer, or "need" for the login wall. */
  | { kind: 'signin'; trigger: string; outcome: 'later' | 'signed_in' };

export type StarterKitEvent = 'albumOpened';
export const starterKitEventAnswer = record({ starterKit: starterKit.orNull });
export type StarterKitEventAnswer = Read<typeof starterKitEventAnswer>;

/** The ground under the player, for the introduction. */
export const placeHere = record(() => ({
  /** For example "Late Cretaceous". */
  epochId: text.orNull,
  ageMa: number.needed,
  /** The older bound. */
  ageFromMa: number.orFrom(({ ageMa }) => ageMa as number),
  ageToMa: number.orFrom(({ ageMa }) => ageMa as number),
  /** "MARINE", "MARGINAL" or "TERRESTRIAL"; others are not shown. */
  environment: text,
}));
export type PlaceHere = Read<typeof placeHere>;

export const placeHereAnswer = record({ placeHere: placeHere.orNull });
export type PlaceHereAnswer = Read<typeof placeHereAnswer>;
