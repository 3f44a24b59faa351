import { albumReport } from './album.ts';
import { kind, tier } from './card.ts';
import { giftGenus, giftOrigin, giftSample, sampleKind } from './gifts.ts';
import {
  anything,
  countOf,
  either,
  flag,
  id,
  listOf,
  moment,
  number,
  oneOf,
  pieces,
  type Read,
  record,
  text,
  word,
} from './reading.ts';

const tradeBlocked = oneOf('login', 'early', 'device', 'limit');
export type TradeBlocked = Read<typeof tradeBlocked>;

const tradeStatus = record(() => ({
  signedIn: flag,
  /** Days of play required before the player can trade. */
  fieldDays: record({ days: number, need: number, left: number.orNull }),
  /**
   * Who trades on this device: "mine" is this player, "free" nobody yet, anything else another
   * player.
   */
  device: text,
  today: record({ used: number, max: number, left: number }),
  shelf: record({ count: number, max: number }),
}));
export type TradeStatus = Read<typeof tradeStatus>;

/** The trade block of the pouch. */
export const tradeBlock = record(() => ({
  ...tradeStatus.fields,
  blocked: tradeBlocked.orNew.orNull,
  pairs: number.orNull,
}));
export type TradeBlock = Read<typeof tradeBlock>;

const tradePair = record(() => ({
  /** Identifies the pair in all requests. */
  partnerSampleId: id.needed,
  mine: record({ cardId: id.needed, genus: giftGenus, onShelf: flag.optional }),
  theirs: record({
    genus: giftGenus,
    kind: sampleKind,
    outcome: oneOf('newCard', 'gold').or('newCard'),
  }),
  partner: record({ name: text.orNull, friend: flag }),
}));
export type TradePair = Read<typeof tradePair>;

export const tradesScreenAnswer = record(() => ({
  pairs: listOf(tradePair),
  /** May be greater than the number of pairs in the list. */
  total: countOf('pairs'),
  blocked: tradeBlocked.orNew.orNull,
  status: tradeStatus,
  /** Spares on the shelves of all players. */
  onShelvesNow: number.orNull,
  /** The player's own spares that could be put on the shelf. */
  repeats: number.orNull,
}));
export type TradesScreenAnswer = Read<typeof tradesScreenAnswer>;

const tradeShelfItem = record(() => ({
  sampleId: id.needed,
  cardId: id.or(''),
  genus: giftGenus,
  kind: sampleKind,
  finish: tier,
  shelvedAt: moment.or(''),
}));
export type TradeShelfItem = Read<typeof tradeShelfItem>;

export const tradeShelfAnswer = record({ items: listOf(tradeShelfItem) });
export type TradeShelfAnswer = Read<typeof tradeShelfAnswer>;
/** With `cardId`, the server picks the spare. */
export type TradeShelveRequest = { sampleId: string } | { cardId: string };
export const tradeShelveAnswer = record({ replayed: flag });
export type TradeShelveAnswer = Read<typeof tradeShelveAnswer>;
/** `returned` is false if the sample was no longer on the shelf. */
export const tradeTakeAnswer = record({ sampleId: id.or(''), returned: flag });
export type TradeTakeAnswer = Read<typeof tradeTakeAnswer>;
export const tradeTakeAllAnswer = record({ returned: listOf(anything) });
export type TradeTakeAllAnswer = Read<typeof tradeTakeAllAnswer>;

const tradeOfferSample = record({ ...giftSample.fields, onShelf: flag });
export type TradeOfferSample = Read<typeof tradeOfferSample>;

export const tradeOfferAnswer = record(() => ({
  cardId: id.or(''),
  genus: giftGenus,
  samples: listOf(tradeOfferSample),
  defaultSampleId: id.orNull,
  study: record({
    step: number,
    samples: number,
    need: pieces.orNull,
    afterTrade: number.orNull,
  }),
}));
export type TradeOfferAnswer = Read<typeof tradeOfferAnswer>;

const tradeKeys = { partnerSampleId: id.needed, idempotencyKey: word.needed };
export const tradeRequest = either(
  record({ ...tradeKeys, sampleId: id.needed }),
  record({ ...tradeKeys, cardId: id.needed }),
);
export type TradeRequest = Read<typeof tradeRequest>;

const tradeBox = record(() => ({
  id: id.needed,
  createdAt: moment.or(''),
  genus: giftGenus,
  from: text.orNull,
  gave: record({ name: word.needed }).orNull,
  origin: giftOrigin,
  outcome: oneOf('newCard', 'gold').or('newCard'),
  card: record({ id: id.needed, kind, finish: tier }).orNull,
  album: albumReport.orNull,
}));
export type TradeBox = Read<typeof tradeBox>;

export const tradeMadeAnswer = record(() => ({ box: tradeBox, morePairs: flag, replayed: flag }));
export type TradeMadeAnswer = Read<typeof tradeMadeAnswer>;
export const incomingTradesAnswer = record({ items: listOf(tradeBox), canShelveMore: flag });
export type IncomingTradesAnswer = Read<typeof incomingTradesAnswer>;
