import { albumReport } from './album.ts';
import { kind, silhouette, studyProgress, tier } from './card.ts';
import {
  cappedCount,
  flag,
  type Infer,
  id,
  listOf,
  moment,
  name,
  nonEmptyText,
  number,
  object,
  oneOf,
  text,
} from './schema.ts';

/** A sample's version of a card's `kind`: "FIND" is "CONFIRMED", "RECONSTRUCTION" is "INFERRED". */
export const sampleKind = oneOf('FIND', 'RECONSTRUCTION').default('RECONSTRUCTION');
export type SampleKind = Infer<typeof sampleKind>;

/** The creature of a gift or a trade. */
export const giftGenus = object(() => ({
  /** Equals the card key of the creature's stack in the pouch. */
  cardKey: id.default(''),
  name,
  figure: silhouette.orNull,
  age: object({ firstMa: number.orNull, lastMa: number.orNull }),
}));
export type GiftGenus = Infer<typeof giftGenus>;

const giftWay = oneOf('link', 'inGame').default('link');
export type GiftWay = Infer<typeof giftWay>;
const samplePlace = object(() => ({
  level: text,
  name: nonEmptyText.required,
  country: text.orNull,
}));

/** A gift from this player that nobody has opened yet. */
const sentGift = object(() => ({
  id: id.required,
  /** Null unless the gift is sent by link, as `link` is. */
  code: text.orNull,
  link: text.orNull,
  status: oneOf('waiting', 'bound').default('waiting'),
  way: giftWay.optional,
  to: object({ friendId: id.orNull, name: text.orNull }).orNull,
  createdAt: moment.default(''),
  sampleId: id.default(''),
  kind: sampleKind,
  finish: tier,
  genus: giftGenus,
}));
export type SentGift = Infer<typeof sentGift>;

const incomingGiftEntry = object(() => ({
  id: id.required,
  code: text.orNull,
  readyNow: flag,
  createdAt: moment.default(''),
}));
export type IncomingGiftEntry = Infer<typeof incomingGiftEntry>;

const boxOutcome = oneOf('newCard', 'gold', 'sample', 'brighter');
const openedOutcome = oneOf('newCard', 'gold', 'extra', 'sample', 'brighter');
export type OpenedOutcome = Infer<typeof openedOutcome>;

/** A gift from this player that a friend has opened. */
const giftOpenedNotice = object(() => ({
  id: id.required,
  friend: object({ id: id.orNull, name: text.orNull }),
  outcome: openedOutcome.orUnknown.orNull,
}));
export type GiftOpenedNotice = Infer<typeof giftOpenedNotice>;

export const myGiftsAnswer = object(() => ({
  pending: listOf(sentGift),
  incoming: listOf(incomingGiftEntry),
  /** Contains each gift until it is marked as seen. */
  opened: listOf(giftOpenedNotice),
}));
export type MyGiftsAnswer = Infer<typeof myGiftsAnswer>;

const giftState = oneOf(
  'waiting',
  'boundToYou',
  'openedByYou',
  'own',
  'samePhone',
  'taken',
  'gone',
);
export type GiftState = Infer<typeof giftState>;

export const giftPreviewAnswer = object(() => ({
  id: id.default(''),
  code: text.orNull,
  way: giftWay,
  state: giftState.orUnknown.default('waiting'),
  genus: giftGenus,
  /** The giver's game name. */
  from: text.orNull,
}));
export type GiftPreviewAnswer = Infer<typeof giftPreviewAnswer>;

export const giftClaimAnswer = object({ gift: giftPreviewAnswer, replayed: flag });
export type GiftClaimAnswer = Infer<typeof giftClaimAnswer>;

/** Where, when and by whom the sample was found. `month` is a text, for example "2026-10". */
export const giftOrigin = object(() => ({
  kind: sampleKind,
  finish: tier,
  scanner: text.orNull,
  place: samplePlace.orNull,
  month: text.orNull,
}));
export type GiftOrigin = Infer<typeof giftOrigin>;

/** A card that a friend lacks, or has only as a reconstruction. */
const friendNeed = object(() => ({
  cardId: id.required,
  genus: giftGenus,
  level: oneOf('missing', 'gold').default('missing'),
}));
export type FriendNeed = Infer<typeof friendNeed>;

const giftReturnSuggest = object(() => ({
  friendId: id.required,
  name: text.orNull,
  more: number,
  canGiftOther: flag,
  stacks: listOf(friendNeed),
}));
export type GiftReturnSuggest = Infer<typeof giftReturnSuggest>;

export const giftOpenAnswer = object(() => ({
  /** Any state but "opened": the gift is reserved for the player, who can open it tomorrow. */
  state: nonEmptyText.default('opened'),
  replayed: flag,
  gift: giftPreviewAnswer,
  origin: giftOrigin,
  outcome: boxOutcome.orUnknown.default('newCard'),
  card: object({ id: id.required, kind, finish: tier, previousFinish: tier.orNull }).orNull,
  study: studyProgress.orNull,
  album: albumReport.orNull,
  returnSuggest: giftReturnSuggest.orNull,
}));
export type GiftOpenAnswer = Infer<typeof giftOpenAnswer>;

export const giftSample = object(() => ({
  sampleId: id.required,
  kind: sampleKind,
  finish: tier,
  foundAt: moment.default(''),
  month: text.orNull,
  place: samplePlace.orNull,
  scannedBySelf: flag,
  scanner: text.orNull,
}));
export type GiftSample = Infer<typeof giftSample>;

const giftLimits = object(() => ({
  pending: number,
  maxPending: number,
  sentToday: number,
  maxSentPerDay: number,
  /** Only a hint: the server can still reject the gift. */
  canGift: flag.default(true),
}));
export type GiftLimits = Infer<typeof giftLimits>;

/** Whether a spare can be put on the trade shelf, and if not, the reason. */
export const shelveState = object({
  allowed: flag,
  reason: oneOf('login', 'early', 'full', 'device', 'none').orUnknown.orNull,
});
export type ShelveState = Infer<typeof shelveState>;

export const giftStackAnswer = object(() => ({
  cardId: id.default(''),
  genus: giftGenus,
  samples: listOf(giftSample),
  defaultSampleId: id.orNull,
  /** Older finds, which can be studied but not given. */
  legacyCount: number,
  waiting: number,
  onShelf: number.optional,
  study: object({
    step: number,
    samples: number,
    need: cappedCount.orNull,
    afterGift: number.orNull,
  }),
  limits: giftLimits,
  friends: listOf(object({ id: id.required, name: text.orNull, needed: flag })),
  moreFriends: flag,
  shelve: shelveState.orNull,
}));
export type GiftStackAnswer = Infer<typeof giftStackAnswer>;

export const giftCreateAnswer = object(() => ({
  gift: object({ ...sentGift.fields, id: id.default('') }),
  replayed: flag,
}));
export type GiftCreateAnswer = Infer<typeof giftCreateAnswer>;

const friend = object(() => ({ id: id.required, name: text.orNull, hasNeeds: flag.optional }));
export type Friend = Infer<typeof friend>;
export const friendsAnswer = object({ friends: listOf(friend) });
export type FriendsAnswer = Infer<typeof friendsAnswer>;

export const friendAnswer = object(() => ({
  id: id.default(''),
  name: text.orNull,
  /** The player's own cards that the friend needs. */
  needs: listOf(friendNeed),
  canGiftOther: flag,
  limits: giftLimits.optional,
}));
export type FriendAnswer = Infer<typeof friendAnswer>;

/** How many unopened gifts came back to the player. */
export const friendRemoveAnswer = object({ returned: number });
export type FriendRemoveAnswer = Infer<typeof friendRemoveAnswer>;
