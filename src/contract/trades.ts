import type { AlbumReport } from './album.ts';
import type { Kind, Tier } from './card.ts';
import type { GiftGenus, GiftOrigin, GiftSample, SampleKind } from './gifts.ts';

export type TradeBlocked = 'login' | 'early' | 'device' | 'limit';

export type TradeStatus = {
  signedIn: boolean;
  /** Days in the field before trading opens. */
  fieldDays: { days: number; need: number; left: number };
  /** Whose trading account the phone carries: "mine", "free" or another's. */
  device: string;
  today: { used: number; max: number; left: number };
  shelf: { count: number; max: number };
};

/** The trade block of the pouch. */
export type TradeBlock = TradeStatus & { blocked: TradeBlocked | null; pairs: number | null };

export type TradePair = {
  /** Names the pair everywhere. */
  partnerSampleId: string;
  mine: { cardId: string; genus: GiftGenus; onShelf?: boolean };
  theirs: { genus: GiftGenus; kind: SampleKind; outcome: 'newCard' | 'gold' };
  partner: { name: string | null; friend: boolean };
};

export type TradesScreenAnswer = {
  pairs: TradePair[];
  /** May exceed the list. */
  total: number;
  blocked: TradeBlocked | null;
  status: TradeStatus;
  /** Spares on all players' shelves. */
  onShelvesNow: number;
  /** The player's own spares that could go there. */
  repeats: number;
};

export type TradeShelfItem = {
  sampleId: string;
  cardId: string;
  genus: GiftGenus;
  kind: SampleKind;
  finish: Tier;
  shelvedAt: string;
};

export type TradeShelfAnswer = { items: TradeShelfItem[] };
/** With a card, the server picks the spare. */
export type TradeShelveRequest = { sampleId: string } | { cardId: string };
export type TradeShelveAnswer = { replayed: boolean };
/** Not returned when the sample was no longer on the shelf. */
export type TradeTakeAnswer = { sampleId: string; returned: boolean };
export type TradeTakeAllAnswer = { returned: unknown[] };

export type TradeOfferSample = GiftSample & { onShelf: boolean };

export type TradeOfferAnswer = {
  cardId: string;
  genus: GiftGenus;
  samples: TradeOfferSample[];
  defaultSampleId: string | null;
  study: { step: number; samples: number; need: number | null; afterTrade: number };
};

export type TradeRequest = { partnerSampleId: string; idempotencyKey: string } & (
  | { sampleId: string }
  | { cardId: string }
);

export type TradeBox = {
  id: string;
  createdAt: string;
  genus: GiftGenus;
  from: string | null;
  gave: { name: string } | null;
  origin: GiftOrigin;
  outcome: 'newCard' | 'gold';
  card: { id: string; kind: Kind; finish: Tier } | null;
  album: AlbumReport | null;
};

export type TradeMadeAnswer = { box: TradeBox; morePairs: boolean; replayed: boolean };
export type IncomingTradesAnswer = { items: TradeBox[]; canShelveMore: boolean };
