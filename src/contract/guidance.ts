import { kind } from './card.ts';
import { scannerProgress } from './scanner.ts';
import {
  cappedCount,
  countOf,
  discriminatedUnion,
  flag,
  type Infer,
  id,
  listOf,
  nonEmptyText,
  number,
  object,
  oneOf,
  text,
} from './schema.ts';

export const starterKitItemId = oneOf(
  'firstCard',
  'openStone',
  'pickTarget',
  'pointScan',
  'threeInAlbum',
  'openAlbum',
  'strongSignal',
);
export type StarterKitItemId = Infer<typeof starterKitItemId>;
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
export type StarterKitItemKind = Infer<typeof starterKitItemKind>;

const starterKitItem = object(() => ({
  id: starterKitItemId.orUnknown.required,
  kind: starterKitItemKind.orUnknown,
  count: number.orNull,
  done: flag,
  doneAt: text.orNull,
  substituted: flag,
}));
export type StarterKitItem = Infer<typeof starterKitItem>;

/** The player's first goals, with one reward for completing all of them. */
export const starterKit = object(() => ({
  status: oneOf('open', 'closed').orUnknown.required,
  items: listOf(starterKitItem),
  done: number.defaultFrom(
    ({ items }) => (items as StarterKitItem[]).filter(({ done }) => done).length,
  ),
  total: countOf('items'),
  next: starterKitItemId.orUnknown.orNull,
  closedAt: text.orNull,
  /** When to show the closing screen. "afterWalk": once no walk is active. */
  screen: oneOf('none', 'show', 'afterWalk').default('none'),
  reward: object({ xp: number, lookId: id.default('') }),

  // After an action
  doneNow: listOf(starterKitItemId.orUnknown).optional,
  scanner: scannerProgress.orNull.optional,
  // In a walk summary
  doneOnWalk: listOf(starterKitItemId.orUnknown).optional,
}));
export type StarterKit = Infer<typeof starterKit>;

const newbieGiftKind = oneOf('signal', 'shinyNext', 'xp', 'cosmetic', 'weekScreen');
export type NewbieGiftKind = Infer<typeof newbieGiftKind>;
const newbieGiftState = oneOf('ahead', 'waiting', 'given').default('ahead');
const newbieGift = object(() => ({
  /** The cell that earns the gift. */
  cell: number.required,
  kind: newbieGiftKind.orUnknown,
  xp: number.orNull.optional,
  state: newbieGiftState,
}));
export type NewbieGift = Infer<typeof newbieGift>;

const weekOldestFind = object(() => ({ name: nonEmptyText.required, ageMa: number.orNull, kind }));
export type WeekOldestFind = Infer<typeof weekOldestFind>;

/** The summary of the whole week. */
const weekScreenPending = object(() => ({
  days: number.orNull,
  creatures: number.required,
  shiny: number.orNull,
  km: number.orNull,
  oldest: weekOldestFind.orNull,
}));
export type WeekScreenPending = Infer<typeof weekScreenPending>;

/** Seven cells. Each of the first days of play fills one. */
export const newbieWeek = object(() => ({
  cells: cappedCount.default(7),
  filled: number.required,
  todayCounted: flag,
  gifts: listOf(newbieGift),
  showOnMap: flag,
  /** The week's summary, until it has been shown. */
  screenPending: weekScreenPending.orNull,
  /** The player has received gifts under an earlier version of these rules. */
  legacyGifts: flag,
}));
export type NewbieWeek = Infer<typeof newbieWeek>;

/** The cell that a scan filled. */
export const newbieDay = object({
  cell: number.required,
  gift: object({
    kind: newbieGiftKind.orUnknown,
    state: newbieGiftState,
    xp: number.optional,
    lookId: id.optional,
  }).orNull,
});
export type NewbieDay = Infer<typeof newbieDay>;

/** An offer or question to the player, shown over the map when nothing else is. */
export const softAskOffer = discriminatedUnion('kind', {
  notifications: {},
  signin: { trigger: nonEmptyText.required },
});
export type SoftAskOffer = Infer<typeof softAskOffer>;

export const askCarrierAnswer = object({ ask: softAskOffer.orNull });
export type AskCarrierAnswer = Infer<typeof askCarrierAnswer>;

export type AskOutcome =
  | { kind: 'notifications'; outcome: 'system_granted' | 'system_denied' | 'later' }
  /** The trigger of the offer, or "need" for the login wall. */
  | { kind: 'signin'; trigger: string; outcome: 'later' | 'signed_in' };

export type StarterKitEvent = 'albumOpened';
export const starterKitEventAnswer = object({ starterKit: starterKit.orNull });
export type StarterKitEventAnswer = Infer<typeof starterKitEventAnswer>;

/** The ground under the player, for the introduction. */
export const placeHere = object(() => ({
  /** For example "Late Cretaceous". */
  epochId: text.orNull,
  ageMa: number.required,
  /** The older bound. */
  ageFromMa: number.defaultFrom(({ ageMa }) => ageMa as number),
  ageToMa: number.defaultFrom(({ ageMa }) => ageMa as number),
  /** "MARINE", "MARGINAL" or "TERRESTRIAL"; others are not shown. */
  environment: text,
}));
export type PlaceHere = Infer<typeof placeHere>;

export const placeHereAnswer = object({ placeHere: placeHere.orNull });
export type PlaceHereAnswer = Infer<typeof placeHereAnswer>;
