import '@/platform/testing/androidPhone';

import { router, Stack } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { NetworkError } from '@/api/apiErrors';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { complete } from '@/contract/complete';
import { tradeMadeAnswer } from '@/contract/trades';
import { useSession } from '@/session/sessionStore';
import { rememberDoneTrade } from '../trades/tradesStore';
import { TradeBoxScreen } from './TradeBoxScreen';

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const button = (name: string) => screen.getAllByRole('button', { name }).at(-1)!;

beforeEach(async () => {
  jest.useFakeTimers();
  useSession.setState({ sessionHydrated: true });
  useSession.getState().setSession('token', 'account');
  await renderRouter({
    _layout: () => <Stack />,
    index: () => null,
    trades: () => null,
    'trade-box/[id]': () => (
      <QueryProvider>
        <TradeBoxScreen id="trade" />
      </QueryProvider>
    ),
  });
  await act(async () => router.push('/trades'));
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('says that there is no connection also while it retries automatically', async () => {
  const ask = jest
    .spyOn(socialApi, 'getIncomingTrades')
    .mockRejectedValue(new NetworkError('', ''));
  await act(async () => router.push('/trade-box/trade'));
  await pass(5000);
  ask.mockReset().mockReturnValue(new Promise(() => {}));
  await pass(10_000);
  expect(ask).toHaveBeenCalled();
  screen.getByText('No connection');
});

test('returns from a trade to the trades screen that it began on', async () => {
  rememberDoneTrade(complete(tradeMadeAnswer, { box: { id: 'trade' }, morePairs: true }));
  await act(async () => router.push('/trade-box/trade'));
  await fireEvent.press(button('Open the box'));
  await waitFor(() => button('Trade again'), { timeout: 5000 });
  await fireEvent.press(button('Trade again'));
  expect(screen).toHavePathname('/trades');
  await act(async () => router.back());
  expect(screen).toHavePathname('/');
});
