import type { GiftStackAnswer, SentGift, ShelveState } from '@/contract/gifts';
import type { PouchStack } from '@/contract/pouch';
import type { TradeBlock, TradeShelfItem } from '@/contract/trades';
import { type FrozenGift, frozenGift, genusOf, giftStackOf, sentGiftOf } from './giftCases';
import { caseFamily } from './memberOf';
import { type CasePouch, pouchOfSamples } from './pouchCases';
import { cityNames, friendNames, inTurn, tiers } from './sampleNames';

type FrozenShelving = FrozenGift & { shelveFailure: { kind: 'offline' } | null };

/** With the fields that only the shelf shows. */
type ShelfItem = TradeShelfItem & { month: string; scannedBySelf: boolean };
export type FrozenShelf = {
  gifts: SentGift[];
  items: ShelfItem[];
  takingId: string | null;
  tradedId: string | null;
};

type TradePouchCase = {
  pouch: CasePouch;
  guest: boolean;
  /** The pouch is open for choosing a sample to trade. */
  forTrade: boolean;
  intro: boolean;
  sheet: {
    cardId: string;
    name: string;
    trade: boolean;
    friend: { id: string; name: string } | null;
    frozen: FrozenShelving;
  } | null;
  shelf: {
    /** If everything is null, the shelf shows all creatures. */
    target: {
      cardId: string | null;
      cardKey: string | null;
      name: string | null;
      onShelf: number;
      waiting: number;
    };
    frozen: FrozenShelf;
  } | null;
};

type PouchChanges = {
  guest?: boolean;
  shelfCount?: number;
  pairs?: number;
  /** Changes to the stacks, by index. */
  stacks?: Partial<PouchStack>[];
};

const isSpare = ({ finds, reconstructions }: PouchStack) => finds + reconstructions > 0;

function verdictOf(stack: PouchStack, guest: boolean): ShelveState {
  if (guest) return { allowed: false, reason: 'login' };
  return isSpare(stack) ? { allowed: true, reason: null } : { allowed: false, reason: 'none' };
}

const tradeBlock = ({ guest = false, shelfCount = 0, pairs = 2 }: PouchChanges): TradeBlock => ({
  signedIn: !guest,
  fieldDays: guest ? { days: 1, need: 3, left: 2 } : { days: 5, need: 3, left: 0 },
  device: guest ? 'free' : 'mine',
  today: { used: 0, max: 3, left: 3 },
  shelf: { count: shelfCount, max: 10 },
  blocked: guest ? 'login' : null,
  pairs: guest ? null : pairs,
});

function tradePouch(changes: PouchChanges = {}): CasePouch {
  const { guest = false, stacks = [] } = changes;
  const state = pouchOfSamples((stack, index) => ({
    ...stack,
    giftWaiting: 0,
    onShelf: 0,
    shelve: verdictOf(stack, guest),
    ...stacks[index],
  }));
  return { ...state, pouch: { ...state.pouch, trade: tradeBlock(changes) } };
}

const stacksOf = ({ pouch }: CasePouch): PouchStack[] => pouch.samples ?? [];
function targetOf(pouch: CasePouch): PouchStack {
  const stacks = stacksOf(pouch);
  return stacks.find((stack) => stack.need !== null && isSpare(stack)) ?? inTurn(stacks, 0);
}

type Changes = PouchChanges & Partial<Omit<TradePouchCase, 'pouch' | 'guest'>>;

const shown = ({ guest = false, shelfCount, pairs, stacks, ...rest }: Changes): TradePouchCase => ({
  pouch: tradePouch({ guest, shelfCount, pairs, stacks }),
  guest,
  forTrade: false,
  intro: false,
  sheet: null,
  shelf: null,
  ...rest,
});

function shelvingStack(stack: PouchStack, shelve: ShelveState): GiftStackAnswer {
  const made = giftStackOf(stack, 2);
  return {
    ...made,
    samples: made.samples.map((sample, index) => ({
      ...sample,
      sampleId: `dev-trade-sample-${index}`,
      place: { level: 'city', name: inTurn(cityNames, index), country: null },
    })),
    defaultSampleId: 'dev-trade-sample-0',
    onShelf: 0,
    shelve,
    study: { step: 1, samples: 2, need: 2, afterGift: 1 },
    friends: made.friends.slice(0, 2),
  };
}

type Sheet = {
  reason?: ShelveState['reason'];
  trade?: boolean;
  friend?: boolean;
  frozen?: Partial<FrozenShelving>;
};

function sheet(
  { reason = null, trade = false, friend = false, frozen }: Sheet = {},
  changes: Changes = {},
): TradePouchCase {
  const state = shown(changes);
  const target = targetOf(state.pouch);
  const stack = shelvingStack(target, { allowed: reason === null, reason });
  const forFriend = friend ? { id: 'dev-friend', name: friendNames[0] } : null;
  return {
    ...state,
    sheet: {
      cardId: target.cardId,
      name: target.name,
      trade,
      friend: forFriend,
      frozen: {
        ...frozenGift({ stack, friend: forFriend?.name ?? null }),
        shelveFailure: null,
        ...frozen,
      },
    },
  };
}

const dayMs = 24 * 60 * 60 * 1000;
const shelvedFrom = Date.parse('2026-10-24T10:00:00.000Z');

const shelfItemOf = (stack: PouchStack, index: number): ShelfItem => ({
  sampleId: `dev-trade-shelf-${index}`,
  cardId: stack.cardId,
  genus: genusOf(stack),
  kind: index % 2 === 0 ? 'FIND' : 'RECONSTRUCTION',
  finish: inTurn(tiers, index),
  month: '2026-10',
  shelvedAt: new Date(shelvedFrom - index * dayMs).toISOString(),
  scannedBySelf: true,
});

type Shelf = { count?: number; gifts?: number; taking?: boolean; traded?: boolean; all?: boolean };

function shelf({ count = 0, gifts = 0, taking, traded, all = false }: Shelf): TradePouchCase {
  const state = shown({ shelfCount: count });
  const target = targetOf(state.pouch);
  const items = Array.from({ length: count }, (_, index) =>
    shelfItemOf(all ? inTurn(stacksOf(state.pouch), index) : target, index),
  );
  const first = items[0]?.sampleId ?? null;
  const { cardId, cardKey, name } = target;
  return {
    ...state,
    shelf: {
      target: {
        ...(all ? { cardId: null, cardKey: null, name: null } : { cardId, cardKey, name }),
        onShelf: count,
        waiting: gifts,
      },
      frozen: {
        gifts: Array.from({ length: gifts }, (_, index) =>
          sentGiftOf(index, genusOf(target), { id: `dev-trade-gift-${index}` }),
        ),
        items,
        takingId: taking ? first : null,
        tradedId: traded ? first : null,
      },
    },
  };
}

/** The pouch during a trade, and the sheet in front of it. */
export const [DEV_TRADE_POUCH_CASES, isDevTradePouchCase, devTradePouchCase] = caseFamily({
  sheetToShelf: () => sheet(),
  sheetShelfFull: () => sheet({ reason: 'full' }),
  sheetDeviceBusy: () => sheet({ reason: 'device' }),
  sheetGuest: () => sheet({ reason: 'login' }, { guest: true }),
  sheetEarly: () => sheet({ reason: 'early' }),
  sheetFriendCtx: () => sheet({ friend: true }),
  sheetForTrade: () => sheet({ trade: true }, { forTrade: true }),
  sheetPlacing: () => sheet({ frozen: { sending: 'shelf' } }),
  sheetOffline: () => sheet({ frozen: { shelveFailure: { kind: 'offline' } } }),
  shelfOnShelf: () => shown({ shelfCount: 3, stacks: [{ onShelf: 2 }, { onShelf: 1 }] }),
  shelfHeld: () => shown({ shelfCount: 2, stacks: [{ onShelf: 2, giftWaiting: 1 }] }),
  pouchForTrade: () => shown({ forTrade: true }),
  shelfList: () => shelf({ count: 3 }),
  shelfOne: () => shelf({ count: 1 }),
  shelfAll: () => shelf({ count: 3, all: true }),
  shelfMixed: () => shelf({ count: 2, gifts: 2 }),
  shelfEmpty: () => shelf({ all: true }),
  shelfTaking: () => shelf({ count: 3, taking: true }),
  shelfTraded: () => shelf({ count: 3, traded: true }),
  pouchPairs: () => shown({}),
  pouchNoPairs: () => shown({ pairs: 0 }),
  pouchGuest: () => shown({ guest: true }),
  pouchIntro: () => shown({ intro: true }),
});
