import { accessToken, answer, dropped, scriptedServer } from '@/api/testing/scriptedServer';
import { complete } from '@/contract/complete';
import { tradeOfferAnswer } from '@/contract/trades';
import { devTradeBox } from '@/dev/cases/tradeBoxCase';
import { useSession } from '@/session/sessionStore';
import { dropTrade, noteTradeSeen, unseenTrades } from '../unseenStore';
import { askForLostTrades, makeTrade, type TradeToMake } from './makeTradeActions';
import { useTradesStore } from './tradesStore';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');

const server = scriptedServer();
const call = 'POST /v1/me/trades';
const made = answer(200, { box: devTradeBox('trade'), morePairs: true, replayed: true });
const taken = answer(409, { error: 'TRADE_PAIR_TAKEN' });
const trade = (sampleId: string): TradeToMake => ({
  partnerSampleId: 'partner',
  mineCardId: 'mine',
  sampleId,
});
const sent = () =>
  server.heard
    .filter((request) => request.call === call)
    .map(({ body }) => JSON.parse(body).idempotencyKey as string);

beforeEach(() => {
  useSession.getState().setSession(accessToken('player'), 'account');
  for (const { request } of unseenTrades()) dropTrade(request.idempotencyKey);
});

test.each([
  ['without a response', dropped],
  ['rejected by anything but the game', answer(404, { error: 'NOT_NOW' })],
])(
  'repeats a trade %s with the same key, but not one that the game has rejected',
  async (_, first) => {
    server.on(call, first, taken, made);
    await expect(makeTrade(trade('a'))).rejects.toThrow();
    await expect(makeTrade(trade('a'))).rejects.toThrow();
    await makeTrade(trade('a'));
    const [lost, again, anew] = sent();
    expect(again).toBe(lost);
    expect(anew).not.toBe(lost);
  },
);

describe('a trade without a response, whose pair is no longer offered,', () => {
  const offer = (...ids: string[]) =>
    answer(200, complete(tradeOfferAnswer, { samples: ids.map((sampleId) => ({ sampleId })) }));
  const stack = 'GET /v1/me/trades/stacks/mine';

  test('is looked for if the spare is gone, and stored until its box is seen', async () => {
    server.on(call, dropped, made);
    server.on(stack, offer('b'));
    await expect(makeTrade(trade('a'))).rejects.toThrow();
    await askForLostTrades([{ partnerSampleId: 'partner' }]);
    expect(sent()).toHaveLength(1);
    await askForLostTrades([]);
    await askForLostTrades([]);
    expect(sent()).toHaveLength(2);
    expect(useTradesStore.getState().boxes.trade).toMatchObject({ role: 'initiator' });
    expect(unseenTrades()).toHaveLength(1);
    noteTradeSeen('trade');
    expect(unseenTrades()).toEqual([]);
  });

  test.each([trade('a'), { partnerSampleId: 'partner', mineCardId: 'mine', cardId: 'mine' }])(
    'is not made later while the player still has the spare: %j',
    async (wanted) => {
      server.on(call, dropped, made);
      server.on(stack, offer('a', 'b'));
      await expect(makeTrade(wanted)).rejects.toThrow();
      await askForLostTrades([]);
      expect(sent()).toHaveLength(1);
      expect(unseenTrades()).toEqual([]);
    },
  );

  test('opens its box if the server has picked one of several spares', async () => {
    server.on(call, dropped);
    server.on(stack, offer('b'));
    const incoming = { items: [devTradeBox('picked')], canShelveMore: false };
    useSession.setState({ sessionHydrated: true });
    server.on('GET /v1/me/trades/incoming', answer(200, incoming));
    const wanted = { partnerSampleId: 'partner', mineCardId: 'mine', cardId: 'mine' };
    await expect(makeTrade(wanted)).rejects.toThrow();
    await askForLostTrades([]);
    expect(useTradesStore.getState().boxes).toHaveProperty('picked');
  });

  test('is not repeated if the player has opened its box meanwhile', async () => {
    server.on(call, dropped, made);
    await expect(makeTrade(trade('a'))).rejects.toThrow();
    const search = askForLostTrades([]);
    const respond = await server.next(stack);
    await makeTrade(trade('a'));
    noteTradeSeen('trade');
    respond(offer('b'));
    await search;
    expect(unseenTrades()).toEqual([]);
  });
});

test('returns the earlier trade if the player has already taken the pair without a response', async () => {
  server.on(call, dropped, taken, made);
  await expect(makeTrade(trade('a'))).rejects.toThrow();
  await expect(makeTrade(trade('b'))).resolves.toMatchObject({ box: { id: 'trade' } });
  const [first, second, third] = sent();
  expect(third).toBe(first);
  expect(second).not.toBe(first);
});

test('does not make the earlier trade if another spare for the pair gets no response either', async () => {
  server.on(call, dropped);
  await expect(makeTrade(trade('a'))).rejects.toThrow();
  await expect(makeTrade(trade('b'))).rejects.toThrow();
  expect(sent()).toHaveLength(2);
});
