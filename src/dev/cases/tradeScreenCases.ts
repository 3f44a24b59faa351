import { complete } from '@/contract/complete';
import type { GiftGenus } from '@/contract/gifts';
import { type TradeOfferAnswer, type TradePair, tradeOfferAnswer } from '@/contract/trades';
import type { TradesScreenState } from '@/social/trades/tradeFailure';
import { genusOf } from './giftCases';
import { caseFamily } from './memberOf';
import { caseStacks } from './pouchCases';
import { cityNames, DEV_GIFT_FROM, friendNames, inTurn, longGenus, longName } from './sampleNames';

export type FrozenTrade = {
  phase: 'ready' | 'loading';
  offer: TradeOfferAnswer | null;
  sending: boolean;
  failure: { kind: 'pairTaken'; partner: false } | { kind: 'offline' } | null;
};

type TradeScreenCase = {
  state: TradesScreenState;
  sheet: { pair: TradePair; frozen: FrozenTrade } | null;
  /** The sheet that opens after a press on a trade. */
  tapSheet: FrozenTrade;
};

const partnerNames = [DEV_GIFT_FROM, ...friendNames, null];

function pairOf(index: number, isLong = false): TradePair {
  const stacks = caseStacks();
  const genusAt = (place: number): GiftGenus => {
    const genus = genusOf(inTurn(stacks, place));
    return isLong ? { ...genus, name: longGenus } : genus;
  };
  return {
    partnerSampleId: `dev-partner-sample-${index}`,
    theirs: {
      genus: genusAt(index + 1),
      kind: index % 2 === 0 ? 'FIND' : 'RECONSTRUCTION',
      outcome: index % 3 === 2 ? 'gold' : 'newCard',
    },
    mine: { cardId: `dev-card-${index}`, genus: genusAt(index), onShelf: index % 2 === 0 },
    partner: isLong
      ? { name: longName, friend: true }
      : { name: inTurn(partnerNames, index), friend: index % 4 === 1 },
  };
}
const pairsOf = (count: number, isLong = false) =>
  Array.from({ length: count }, (_, index) => pairOf(index, isLong));

const offerOf = ({ mine }: TradePair, count: number, fromShelf = false): TradeOfferAnswer =>
  complete(tradeOfferAnswer, {
    cardId: mine.cardId,
    genus: mine.genus,
    samples: Array.from({ length: count }, (_, index) => ({
      sampleId: `dev-sample-${index}`,
      kind: index % 2 === 0 ? 'FIND' : 'RECONSTRUCTION',
      finish: index === 1 ? 'RARE' : 'COMMON',
      foundAt: '2026-10-24T10:00:00.000Z',
      month: '2026-10',
      place: index % 3 === 2 ? null : { level: 'city', name: inTurn(cityNames, index) },
      scannedBySelf: true,
      onShelf: fromShelf && index === 0,
    })),
    defaultSampleId: 'dev-sample-0',
    study: { step: 2, samples: 3, need: 5, afterTrade: 2 },
  });

const ready = (pair: TradePair, count = 4, fromShelf = false): FrozenTrade => ({
  phase: 'ready',
  offer: offerOf(pair, count, fromShelf),
  sending: false,
  failure: null,
});

const totals = { onShelves: 23, myShelf: 3 };
const unknown = { onShelves: null, myShelf: 0 };
const pairs = (isLong = false): TradesScreenState => ({
  phase: 'pairs',
  pairs: pairsOf(4, isLong),
  more: 0,
  leftToday: 2,
  ...totals,
});

const screen = (state: TradesScreenState): TradeScreenCase => ({
  state,
  sheet: null,
  tapSheet: ready(pairOf(0)),
});

function sheet(frozen: (pair: TradePair) => FrozenTrade, isLong = false): TradeScreenCase {
  const pair = pairOf(0, isLong);
  return { ...screen(pairs(isLong)), sheet: { pair, frozen: frozen(pair) } };
}

/** The trades screen, and the sheet in front of it. */
export const [DEV_TRADE_SCREEN_CASES, isDevTradeScreenCase, devTradeScreenCase] = caseFamily({
  screenPairs: () => screen(pairs()),
  screenMore: () =>
    screen({ phase: 'pairs', pairs: pairsOf(10), more: 2, leftToday: 2, ...totals }),
  screenLong: () => screen(pairs(true)),
  screenWaiting: () => screen({ phase: 'waiting', shelf: 3, ...totals }),
  screenShelfEmpty: () => screen({ phase: 'emptyShelf', ...totals, myShelf: 0 }),
  screenNoRepeats: () => screen({ phase: 'noRepeats', ...totals, myShelf: 0 }),
  screenLimit: () => screen({ phase: 'limit', pairs: pairsOf(4), more: 0, ...totals }),
  screenEarly: () => screen({ phase: 'early', daysLeft: 2, ...totals, myShelf: 0 }),
  screenGuest: () => screen({ phase: 'guest', ...totals, myShelf: 0 }),
  screenDeviceBusy: () => screen({ phase: 'device', ...totals }),
  screenOffline: () => screen({ phase: 'offline', ...unknown }),
  screenError: () => screen({ phase: 'error', ...unknown }),
  screenLoading: () => screen({ phase: 'loading', ...unknown }),
  tradeLoading: () => sheet((pair) => ({ ...ready(pair), phase: 'loading', offer: null })),
  tradeOne: () => sheet((pair) => ready(pair, 1)),
  tradeMany: () => sheet((pair) => ready(pair)),
  tradeFromShelf: () => sheet((pair) => ready(pair, 3, true)),
  tradeSending: () => sheet((pair) => ({ ...ready(pair), sending: true })),
  tradeTaken: () =>
    sheet((pair) => ({ ...ready(pair), failure: { kind: 'pairTaken', partner: false } })),
  tradeOffline: () => sheet((pair) => ({ ...ready(pair), failure: { kind: 'offline' } })),
  tradeLong: () => sheet((pair) => ready(pair), true),
});
