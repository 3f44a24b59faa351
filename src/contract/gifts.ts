import { albumReport } from './album.ts';
import { kind, readyToStudy, silhouette, tier } from './card.ts';
import {
  flag,
  id,
  listOf,
  moment,
  name,
  number,
  oneOf,
  pieces,
  type Read,
  record,
  text,
  word,
} from './reading.ts';

/** `Kind` under the names that samples use for it. */
export const sampleKind = oneOf('FIND', 'RECONSTRUCTION').or('RECONSTRUCTION');
export type SampleKind = Read<typeof sampleKind>;

/** The creature of a gift or a trade. */
export const giftGenus = record(() => ({
  /** Equals the card key of the creature's stack in the pouch. */
  cardKey: id.or(''),
  name,
  figure: silhouette.orNull,
  age: record({ firstMa: number.orNull, lastMa: number.orNull }),
}));
export type GiftGenus = Read<typeof giftGenus>;

const giftWay = oneOf('link', 'inGame').or('link');
export type GiftWay = Read<typeof giftWay>;
const samplePlace = record(() => ({ level: text, name: word.needed, country: text.orNull }));

/** A gift from this player that nobody has opened yet. */
const sentGift = record(() => ({
  id: id.needed,
  /** Null unless the gift is sent by link, as `link` is. */
  code: text.orNull,
  link: text.orNull,
  status: oneOf('waiting', 'bound').or('waiting'),
  way: giftWay.optional,
  to: record({ friendId: id.orNull, name: text.orNull }).orNull,
  createdAt: moment.or(''),
  sampleId: id.or(''),
  kind: sampleKind,
  finish: tier,
  genus: giftGenus,
}));
export type SentGift = Read<typeof sentGift>;

const incomingGiftEntry = record(() => ({
  id: id.needed,
  code: text.orNull,
  readyNow: flag,
  createdAt: moment.or(''),
}));
export type IncomingGiftEntry = Read<typeof incomingGiftEntry>;

const boxOutcome = oneOf('newCard', 'gold', 'sample', 'brighter');
const openedOutcome = oneOf('newCard', 'gold', 'extra', 'sample', 'brighter');
export type OpenedOutcome = Read<typeof openedOutcome>;

/** A gift from this player that a friend has opened. */
const giftOpenedNotice = record(() => ({
  id: id.needed,
  friend: record({ id: id.orNull, name: text.orNull }),
  outcome: openedOutcome.orNew.orNull,
}));
export type GiftOpenedNotice = Read<typeof giftOpenedNotice>;

export const myGiftsAnswer = record(() => ({
  pending: listOf(sentGift),
  incoming: listOf(incomingGiftEntry),
  /** Contains each gift until it is marked as seen. */
  opened: listOf(giftOpenedNotice),
}));
export type MyGiftsAnswer = Read<typeof myGiftsAnswer>;

const giftState = oneOf(
  'waiting',
  'boundToYou',
  'openedByYou',
  'own',
  'samePhone',
  'taken',
  'gone',
);
export type GiftState = Read<typeof giftState>;

export const giftPreviewAnswer = record(() => ({
  id: id.or(''),
  code: text.orNull,
  way: giftWay,
  state: giftState.orNew.or('waiting'),
  genus: giftGenus,
  /** The giver's game name. */
  from: text.orNull,
}));
export type GiftPreviewAnswer = Read<typeof giftPreviewAnswer>;

export const giftClaimAnswer = record({ gift: giftPreviewAnswer, replayed: flag });
export type GiftClaimAnswer = Read<typeof giftClaimAnswer>;

/** Where, when and by whom the sample was found. `month` is a text, for example "2026-10". */
export const giftOrigin = record(() => ({
  kind: sampleKind,
  finish: tier,
  scanner: text.orNull,
  place: samplePlace.orNull,
  month: text.orNull,
}));
export type GiftOrigin = Read<typeof giftOrigin>;

/** A card that a friend lacks, or has only as a reconstruction. */
const friendNeed = record(() => ({
  cardId: id.needed,
  genus: giftGenus,
  level: oneOf('missing', 'gold').or('missing'),
}));
export type FriendNeed = Read<typeof friendNeed>;

const giftReturnSuggest = record(() => ({
  friendId: id.needed,
  name: text.orNull,
  more: number,
  canGiftOther: flag,
  stacks: listOf(friendNeed),
}));
export type GiftReturnSuggest = Read<typeof giftReturnSuggest>;

export const giftOpenAnswer = record(() => ({
  /** Any state but "opened": the gift is reserved for the player, who can open it tomorrow. */
  state: word.or('opened'),
  replayed: flag,
  gift: giftPreviewAnswer,
  origin: giftOrigin,
  outcome: boxOutcome.orNew.or('newCard'),
  card: record({ id: id.needed, kind, finish: tier, previousFinish: tier.orNull }).orNull,
  study: record({
    step: number.needed,
    samples: number,
    need: pieces.orNull,
    ready: readyToStudy,
  }).orNull,
  album: albumReport.orNull,
  returnSuggest: giftReturnSuggest.orNull,
}));
export type GiftOpenAnswer = Read<typeof giftOpenAnswer>;

export const giftSample = record(() => ({
  sampleId: id.needed,
  kind: sampleKind,
  finish: tier,
  foundAt: moment.or(''),
  month: text.orNull,
  place: samplePlace.orNull,
  scannedBySelf: flag,
  scanner: text.orNull,
}));
export type GiftSample = Read<typeof giftSample>;

const giftLimits = record(() => ({
  pending: number,
  maxPending: number,
  sentToday: number,
  maxSentPerDay: number,
  /** Only a hint: the server can still reject the gift. */
  canGift: flag.or(true),
}));
export type GiftLimits = Read<typeof giftLimits>;

/** Whether a spare can be put on the trade shelf, and if not, the reason. */
export const shelveState = record({
  allowed: flag,
  reason: oneOf('login', 'early', 'full', 'device', 'none').orNew.orNull,
});
export type ShelveState = Read<typeof shelveState>;

export const giftStackAnswer = record(() => ({
  cardId: id.or(''),
  genus: giftGenus,
  samples: listOf(giftSample),
  defaultSampleId: id.orNull,
  /** Older finds, which can be studied but not given. */
  legacyCount: number,
  waiting: number,
  onShelf: number.optional,
  study: record({
    step: number,
    samples: number,
    need: pieces.orNull,
    afterGift: number.orNull,
  }),
  limits: giftLimits,
  friends: listOf(record({ id: id.needed, name: text.orNull, needed: flag })),
  moreFriends: flag,
  shelve: shelveState,
}));
export type GiftStackAnswer = Read<typeof giftStackAnswer>;

export const giftCreateAnswer = record(() => ({
  gift: record({ ...sentGift.fields, id: id.or('') }),
  replayed: flag,
}));
export type GiftCreateAnswer = Read<typeof giftCreateAnswer>;

const friend = record(() => ({ id: id.needed, name: text.orNull, hasNeeds: flag.optional }));
export type Friend = Read<typeof friend>;
export const friendsAnswer = record({ friends: listOf(friend) });
export type FriendsAnswer = Read<typeof friendsAnswer>;

export const friendAnswer = record(() => ({
  id: id.or(''),
  name: text.orNull,
  /** The player's own cards that the friend needs. */
  needs: listOf(friendNeed),
  canGiftOther: flag,
  limits: giftLimits.optional,
}));
export type FriendAnswer = Read<typeof friendAnswer>;

/** How many unopened gifts came back to the player. */
export const friendRemoveAnswer = record({ returned: number });
export type FriendRemoveAnswer = Read<typeof friendRemoveAnswer>;
