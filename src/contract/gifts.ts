import type { AlbumReport } from './album.ts';
import type { Kind, Silhouette, Tier } from './card.ts';

/** A real find or a reconstruction, as samples name them. */
export type SampleKind = 'FIND' | 'RECONSTRUCTION';

/** The creature that a gift or a trade is about. */
export type GiftGenus = {
  /** Equals the card key of the pouch stack. */
  cardKey: string;
  name: string;
  figure: Silhouette | null;
  age: { firstMa: number | null; lastMa: number | null };
};

export type GiftWay = 'link' | 'inGame';
type SamplePlace = { level: string; name: string; country: string | null };

/** A gift that the player sent and that still waits. */
export type SentGift = {
  id: string;
  /** Link gifts only, as `link` is. */
  code: string | null;
  link: string | null;
  status: 'waiting' | 'bound';
  way?: GiftWay;
  to: { friendId: string | null; name: string | null } | null;
  createdAt: string;
  sampleId: string;
  kind: SampleKind;
  finish: Tier;
  genus: GiftGenus;
};

export type IncomingGiftEntry = {
  id: string;
  code: string | null;
  readyNow: boolean;
  createdAt: string;
};

/** A gift of the player's that a friend opened. */
export type GiftOpenedNotice = {
  id: string;
  friend: { id: string | null; name: string | null };
  outcome: 'newCard' | 'gold' | 'extra' | 'sample' | 'brighter';
};

export type MyGiftsAnswer = {
  pending: SentGift[];
  incoming: IncomingGiftEntry[];
  /** Until marked seen. */
  opened: GiftOpenedNotice[];
};

export type GiftState =
  'waiting' | 'boundToYou' | 'openedByYou' | 'own' | 'samePhone' | 'taken' | 'gone';

export type GiftPreviewAnswer = {
  id: string;
  code: string | null;
  way: GiftWay;
  state: GiftState;
  genus: GiftGenus;
  /** The giver's game name. */
  from: string | null;
};

export type GiftClaimAnswer = { gift: GiftPreviewAnswer; replayed: boolean };

/** Where, when and by whom the sample was found. The month is a text such as "2026-10". */
export type GiftOrigin = {
  kind: SampleKind;
  finish: Tier;
  scanner: string | null;
  place: SamplePlace | null;
  month: string | null;
};

/** A card that a friend lacks, or whose cell it would turn gold. */
export type FriendNeed = { cardId: string; genus: GiftGenus; level: 'missing' | 'gold' };

export type GiftReturnSuggest = {
  friendId: string;
  name: string | null;
  more: number;
  canGiftOther: boolean;
  stacks: FriendNeed[];
};

export type GiftOpenAnswer = {
  /** Anything but "opened": bound to the player, to be opened tomorrow. */
  state: string;
  replayed: boolean;
  gift: GiftPreviewAnswer;
  origin: GiftOrigin;
  outcome: 'newCard' | 'gold' | 'sample' | 'brighter';
  card: { id: string; kind: Kind; finish: Tier; previousFinish: Tier | null } | null;
  study: { step: number; samples: number; need: number | null; ready: boolean } | null;
  album: AlbumReport | null;
  returnSuggest: GiftReturnSuggest | null;
};

export type GiftSample = {
  sampleId: string;
  kind: SampleKind;
  finish: Tier;
  foundAt: string;
  month: string | null;
  place: SamplePlace | null;
  scannedBySelf: boolean;
  scanner: string | null;
};

export type GiftLimits = {
  pending: number;
  maxPending: number;
  sentToday: number;
  maxSentPerDay: number;
  canGift: boolean;
};

/** Whether a spare may go onto the trade shelf, and what stands against it. */
export type ShelveState = {
  allowed: boolean;
  reason: 'login' | 'early' | 'full' | 'device' | 'none' | null;
};

export type GiftStackAnswer = {
  cardId: string;
  genus: GiftGenus;
  samples: GiftSample[];
  defaultSampleId: string | null;
  /** Earlier finds that can only be studied. */
  legacyCount: number;
  waiting: number;
  onShelf?: number;
  study: { step: number; samples: number; need: number | null; afterGift: number };
  limits: GiftLimits;
  friends: { id: string; name: string | null; needed: boolean }[];
  moreFriends: boolean;
  shelve: ShelveState;
};

export type GiftCreateAnswer = { gift: SentGift; replayed: boolean };
/** Nothing of it is read. */
export type GiftRevokeAnswer = Record<string, unknown>;

export type Friend = { id: string; name: string | null; hasNeeds?: boolean };
export type FriendsAnswer = { friends: Friend[] };

export type FriendAnswer = {
  id: string;
  name: string | null;
  /** The player's own cards to give from. */
  needs: FriendNeed[];
  canGiftOther: boolean;
  limits?: GiftLimits;
};

/** How many of the player's waiting gifts came back. */
export type FriendRemoveAnswer = { returned: number };
