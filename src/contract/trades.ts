import { albumReport } from './album.ts';
import { kind, tier } from './card.ts';
import { giftGenus, giftOrigin, giftSample, sampleKind } from './gifts.ts';
import {
  anything,
  cappedCount,
  countOf,
  flag,
  type Infer,
  id,
  listOf,
  moment,
  nonEmptyText,
  number,
  object,
  oneOf,
  text,
  union,
} from './schema.ts';

const tradeBlocked = oneOf('login', 'early', 'device', 'limit');
export type TradeBlocked = Infer<typeof tradeBlocked>;

const tradeStatus = object(() => ({
  signedIn: flag,
  /** Days of play required before the player can trade. */
  fieldDays: object({ days: number, need: number, left: number.orNull }),
  /**
   * Who trades on this device: "mine" is this player, "free" nobody yet, anything else another
   * player.
   */
  device: text,
  today: object({ used: number, max: number, left: number }),
  shelf: object({ count: number, max: number }),
}));
export type TradeStatus = Infer<typeof tradeStatus>;

/** The trade block of the pouch. */
export const tradeBlock = object(() => ({
  ...tradeStatus.fields,
  blocked: tradeBlocked.orUnknown.orNull,
  pairs: number.orNull,
}));
export type TradeBlock = Infer<typeof tradeBlock>;

const tradePair = object(() => ({
  /** Identifies the pair in all requests. */
  partnerSampleId: id.required,
  mine: object({ cardId: id.required, genus: giftGenus, onShelf: flag.optional }),
  theirs: object({
    genus: giftGenus,
    kind: sampleKind,
    outcome: oneOf('newCard', 'gold').default('newCard'),
  }),
  partner: object({ name: text.orNull, friend: flag }),
}));
export type TradePair = Infer<typeof tradePair>;

export const tradesScreenAnswer = object(() => ({
  pairs: listOf(tradePair),
  /** May be greater than the number of pairs in the list. */
  total: countOf('pairs'),
  blocked: tradeBlocked.orUnknown.orNull,
  status: tradeStatus,
  /** Spares on the shelves of all players. */
  onShelvesNow: number.orNull,
  /** The player's own spares that could be put on the shelf. */
  repeats: number.orNull,
}));
export type TradesScreenAnswer = Infer<typeof tradesScreenAnswer>;

const tradeShelfItem = object(() => ({
  sampleId: id.required,
  cardId: id.default(''),
  genus: giftGenus,
  kind: sampleKind,
  finish: tier,
  shelvedAt: moment.default(''),
}));
export type TradeShelfItem = Infer<typeof tradeShelfItem>;

export const tradeShelfAnswer = object({ items: listOf(tradeShelfItem) });
export type TradeShelfAnswer = Infer<typeof tradeShelfAnswer>;
/** With `cardId`, the server picks the spare. */
export type TradeShelveRequest = { sampleId: string } | { cardId: string };
export const tradeShelveAnswer = object({ replayed: flag });
export type TradeShelveAnswer = Infer<typeof tradeShelveAnswer>;
/** `returned` is false if the sample was no longer on the shelf. */
export const tradeTakeAnswer = object({ sampleId: id.default(''), returned: flag });
export type TradeTakeAnswer = Infer<typeof tradeTakeAnswer>;
export const tradeTakeAllAnswer = object({ returned: listOf(anything) });
export type TradeTakeAllAnswer = Infer<typeof tradeTakeAllAnswer>;

const tradeOfferSample = object({ ...giftSample.fields, onShelf: flag });
export type TradeOfferSample = Infer<typeof tradeOfferSample>;

export const tradeOfferAnswer = object(() => ({
  cardId: id.default(''),
  genus: giftGenus,
  samples: listOf(tradeOfferSample),
  defaultSampleId: id.orNull,
  study: object({
    step: number,
    samples: number,
    need: cappedCount.orNull,
    afterTrade: number.orNull,
  }),
}));
export type TradeOfferAnswer = Infer<typeof tradeOfferAnswer>;

const tradeKeys = { partnerSampleId: id.required, idempotencyKey: nonEmptyText.required };
export const tradeRequest = union(
  object({ ...tradeKeys, sampleId: id.required }),
  object({ ...tradeKeys, cardId: id.required }),
);
export type TradeRequest = Infer<typeof tradeRequest>;

const tradeBox = object(() => ({
  id: id.required,
  createdAt: moment.default(''),
  genus: giftGenus,
  from: text.orNull,
  gave: object({ name: nonEmptyText.required }).orNull,
  origin: giftOrigin,
  outcome: oneOf('newCard', 'gold').default('newCard'),
  card: object({ id: id.required, kind, finish: tier }).orNull,
  album: albumReport.orNull,
}));
export type TradeBox = Infer<typeof tradeBox>;

export const tradeMadeAnswer = object(() => ({ box: tradeBox, morePairs: flag, replayed: flag }));
export type TradeMadeAnswer = Infer<typeof tradeMadeAnswer>;
export const incomingTradesAnswer = object({ items: listOf(tradeBox), canShelveMore: flag });
export type IncomingTradesAnswer = Infer<typeof incomingTradesAnswer>;
