import type { TradePair, TradesScreenAnswer } from '@/contract/trades';
import { classifyTradeError, tradeErrorTextKey, tradesScreenState } from './tradeFailure';

const refusal = (status: unknown, code: string | null, body?: object) => ({ status, code, body });

test.each([
  [new Error('no network'), { kind: 'offline' }, 'trades.errors.offline'],
  [refusal('500', null), { kind: 'offline' }, 'trades.errors.offline'],
  [refusal(500, null), { kind: 'generic' }, 'trades.errors.generic'],
  [refusal(404, null), { kind: 'disabled' }, 'trades.errors.generic'],
  [refusal(404, 'TRADE_NOT_FOUND'), { kind: 'changed' }, 'trades.errors.changed'],
  [refusal(403, 'LOGIN_REQUIRED'), { kind: 'guest' }, null],
  [
    refusal(409, 'TRADE_TOO_EARLY', { daysLeft: -1 }),
    { kind: 'early', daysLeft: null },
    'trades.screen.state.early',
  ],
  [
    refusal(409, 'TRADE_PAIR_TAKEN', { reason: 'pairToday' }),
    { kind: 'pairTaken', partner: true },
    'trades.errors.partnerLimit',
  ],
  [refusal(409, 'TRADE_PAIR_TAKEN'), { kind: 'pairTaken', partner: false }, 'trades.sheet.taken'],
  [
    refusal(409, 'SAMPLE_TRADED', { tradeId: '' }),
    { kind: 'traded', tradeId: null },
    'trades.shelf.gone',
  ],
])('classifies %j', (error, failure, text) => {
  expect(classifyTradeError(error)).toEqual(failure);
  expect(tradeErrorTextKey(classifyTradeError(error))).toBe(text);
});

const pair = { partnerSampleId: 'theirs' } as TradePair;
const answer = (rest: Partial<TradesScreenAnswer>, shelf = 0): TradesScreenAnswer => ({
  pairs: [],
  total: 0,
  blocked: null,
  onShelvesNow: 4,
  repeats: 0,
  status: {
    signedIn: true,
    fieldDays: { days: 3, need: 3, left: 0 },
    device: 'mine',
    today: { used: 1, max: 3, left: 2 },
    shelf: { count: shelf, max: 10 },
  },
  ...rest,
});

test.each<[string, TradesScreenAnswer | null | undefined, object]>([
  ['no data yet', undefined, { phase: 'loading', onShelves: null }],
  ['trading disabled', null, { phase: 'disabled' }],
  ['pairs', answer({ pairs: [pair] }), { phase: 'pairs', more: 0, leftToday: 2, onShelves: 4 }],
  ['spares waiting on the shelf', answer({}, 2), { phase: 'waiting', shelf: 2, myShelf: 2 }],
  ['spares and an empty shelf', answer({ repeats: 1 }), { phase: 'emptyShelf' }],
  ['no spares', answer({}), { phase: 'noRepeats' }],
  ['the first days', answer({ blocked: 'early' }), { phase: 'early', daysLeft: 1 }],
  [
    'an unknown reason',
    answer({ blocked: 'new' as 'limit', pairs: [pair], total: 3 }),
    { phase: 'limit', pairs: [pair], more: 2 },
  ],
])('shows the trades screen with %s', (_, data, state) => {
  expect(tradesScreenState(data, null)).toMatchObject(state);
});
