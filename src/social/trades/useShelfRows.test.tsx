import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { POUCH_KEY } from '@/api/stores/pouchCache';
import { complete } from '@/contract/complete';
import { myGiftsAnswer } from '@/contract/gifts';
import type { TradeShelfItem } from '@/contract/trades';
import { useSession } from '@/session/sessionStore';
import { openTradeBox } from '../boxes/openBoxActions';
import { TRADES_SCREEN_KEY } from '../queryKeys';
import { useShelveSample } from './tradeShelfQuery';
import { useShelfRows } from './useShelfRows';

jest.mock('../boxes/openBoxActions', () => ({ openTradeBox: jest.fn() }));

const target = { cardId: 'card', cardKey: 'ginkgo', name: 'Ginkgo', onShelf: 0, waiting: 0 };
const genus = { cardKey: 'ginkgo' };
const mine = complete(myGiftsAnswer, { pending: [{ id: 'gift', genus }] });

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const open = (changes: Partial<typeof target>) =>
  renderHook(() => useShelfRows({ ...target, ...changes }, () => {}), { wrapper });

beforeAll(() => useSession.getState().setSession('token', 'account'));
afterAll(() => queryClient.clear());

test('hides the note about a failed attempt as soon as the gift is being taken back again', async () => {
  jest.spyOn(socialApi, 'getMyGifts').mockResolvedValue(mine);
  const revoke = jest.spyOn(socialApi, 'revokeGift');
  const { result } = await open({ waiting: 1 });
  await waitFor(() => expect(result.current.rows).toHaveLength(1));

  revoke.mockRejectedValueOnce(new NetworkError('offline', '/v1/me/gifts'));
  await act(async () => result.current.takeBack('gift'));
  await waitFor(() => expect(result.current.rows[0]?.failed).toBe(true));
  revoke.mockReturnValueOnce(new Promise(() => {}));
  await act(async () => result.current.takeBack('gift'));
  expect(result.current.rows).toMatchObject([{ taking: true, failed: false }]);
});

test('closes and opens the box of a trade that was made with the spare meanwhile', async () => {
  const items = [{ sampleId: 'spare', genus } as TradeShelfItem];
  jest.spyOn(socialApi, 'getTradeShelf').mockResolvedValue({ items });
  const traded = new ApiError('traded', 409, 'SAMPLE_TRADED', { tradeId: 'trade' });
  jest.spyOn(socialApi, 'takeTradeSample').mockRejectedValue(traded);
  const { result } = await open({ onShelf: 1 });
  await waitFor(() => expect(result.current.rows).toHaveLength(1));

  await act(async () => result.current.takeOff('spare'));
  await waitFor(() => expect(result.current.sheet.done).toBe(true), { timeout: 3000 });
  // The row fades out at the same time.
  await act(() => result.current.onGone('spare', true));
  await act(() => result.current.sheet.onDismiss());
  expect(openTradeBox).toHaveBeenCalledWith('trade');
});

test("takes back all spares of one creature, but not other creatures', and then closes", async () => {
  jest.spyOn(socialApi, 'getMyGifts').mockResolvedValue(mine);
  let items = [
    { sampleId: 'traded', genus },
    { sampleId: 'spare', genus },
    { sampleId: 'other', genus: { cardKey: 'triceratops' } },
  ] as TradeShelfItem[];
  jest.spyOn(socialApi, 'getTradeShelf').mockImplementation(async () => ({ items }));
  jest.spyOn(socialApi, 'takeAllTradeSamples').mockImplementation(async () => {
    const returned = items.map(({ sampleId }) => sampleId);
    items = [];
    return { returned };
  });
  jest.spyOn(socialApi, 'takeTradeSample').mockImplementation(async (sampleId) => {
    items = items.filter((item) => item.sampleId !== sampleId);
    if (sampleId === 'traded') throw new ApiError('traded', 409, 'SAMPLE_TRADED', {});
    return { sampleId, returned: true };
  });
  const { result } = await open({ onShelf: 2, waiting: 1 });
  await waitFor(() => expect(result.current.rows).toHaveLength(3));

  await act(async () => result.current.takeAll());
  const leaving = () => result.current.rows.map((row) => row.leaving);
  await waitFor(() => expect(leaving()).toEqual([true, true, true]));
  expect(items).toMatchObject([{ sampleId: 'other' }]);
});

test('refetches the screens below after a lost response, because the spare may have moved', async () => {
  const lost = new NetworkError('offline', '/v1/me/trades/shelf');
  jest.spyOn(socialApi, 'shelveTradeSample').mockRejectedValue(lost);
  const below = [POUCH_KEY, TRADES_SCREEN_KEY];
  for (const key of below) queryClient.setQueryData(key, null);
  const { result } = await renderHook(() => useShelveSample('card'), { wrapper });
  await act(() => result.current.mutateAsync({ sampleId: 'spare' }).catch(() => {}));
  const isOld = below.map((key) => queryClient.getQueryState(key)?.isInvalidated);
  expect(isOld).toEqual([true, true]);
});
