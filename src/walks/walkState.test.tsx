import { focusManager, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { ApiError } from '@/api/apiErrors';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { useWalkStore } from '@/api/stores/walkStore';
import { walksApi } from '@/api/walksApi';
import { useSoftAskStore } from '@/asks/softAskStore';
import { complete } from '@/contract/complete';
import { type WalkStateAnswer, walkFinishAnswer, walkStateAnswer } from '@/contract/walks';
import { useSession } from '@/session/sessionStore';
import { useWalkSummary } from './useWalkSummary';
import { useWalkStateWatcher } from './walkStateQuery';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');

jest.mock('@/api/walksApi', () => ({
  walksApi: { getWalkState: jest.fn(), finishWalk: jest.fn(), markWalkSeen: jest.fn() },
}));
const server = jest.mocked(walksApi);

const wake = () => {
  focusManager.setFocused(false);
  focusManager.setFocused(true);
};

const wrapper = ({ children }: { children: React.ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const watchWalk = () =>
  renderHook(
    () => {
      useWalkStateWatcher();
      return useWalkSummary();
    },
    { wrapper },
  );
const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const refusal = (status: number, code: string) => new ApiError(code, status, code, null);

// Only once: each call sets the clock back to the real time, and the app then distrusts its cache.
beforeAll(() => jest.useFakeTimers());
beforeEach(() => {
  for (const call of Object.values(server)) call.mockReset();
  queryClient.clear();
  useSession.getState().setSession('token', 'account');
});
afterAll(() => queryClient.clear());

test('refetches the walk when the player returns after a minute, not earlier', async () => {
  server.getWalkState.mockResolvedValue(
    complete(walkStateAnswer, {
      current: { canFinish: true },
      summary: { id: 'w1' },
      ask: { kind: 'notifications' },
    }),
  );
  await renderHook(useWalkStateWatcher, { wrapper });
  await after(30_000);
  wake();
  await after(0);
  expect(server.getWalkState).toHaveBeenCalledTimes(1);
  expect(useWalkStore.getState()).toMatchObject({ pending: { id: 'w1' } });
  expect(useSoftAskStore.getState().queued).toMatchObject({ kind: 'notifications' });
  // In the background, time passes but no timer runs.
  jest.setSystemTime(Date.now() + 31_000);
  wake();
  await after(0);
  expect(server.getWalkState).toHaveBeenCalledTimes(2);
});

test('sends only one request to a server without walks', async () => {
  server.getWalkState.mockRejectedValue(refusal(404, 'NOT_FOUND'));
  await renderHook(useWalkStateWatcher, { wrapper });
  await after(120_000);
  wake();
  await after(10_000);
  expect(server.getWalkState).toHaveBeenCalledTimes(1);
});

test('shows the summary of a walk although the response to its end was lost', async () => {
  server.getWalkState.mockResolvedValueOnce(
    complete(walkStateAnswer, { current: { canFinish: true } }),
  );
  const { result } = await watchWalk();
  await after(0);
  expect(result.current.canFinish).toBe(true);

  server.finishWalk.mockRejectedValue(new Error('no answer'));
  server.getWalkState.mockResolvedValue(complete(walkStateAnswer, { summary: { id: 'w2' } }));
  await act(async () => {
    const first = result.current.finish();
    expect(await result.current.finish()).toBe('failed');
    await first;
  });
  await after(0);
  expect(server.finishWalk).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({
    canFinish: false,
    finishing: false,
    summary: { id: 'w2' },
  });
});

test('ignores a read that started before the end of the walk', async () => {
  const under = complete(walkStateAnswer, { current: { canFinish: true } });
  server.getWalkState.mockResolvedValueOnce(under);
  const { result } = await watchWalk();
  await after(61_000);
  let answer = (_: WalkStateAnswer) => {};
  server.getWalkState.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await act(async () => wake());
  server.finishWalk.mockResolvedValue(complete(walkFinishAnswer, { summary: { id: 'w4' } }));
  await act(async () => expect(await result.current.finish()).toBe('shown'));
  await act(async () => answer(under));
  expect(result.current).toMatchObject({ canFinish: false, summary: { id: 'w4' } });
});

test('refetches the level after a walk, whose last metres may have completed the task', async () => {
  const { result } = await watchWalk();
  queryClient.setQueryData(ME_KEY, {});
  server.finishWalk.mockResolvedValue(complete(walkFinishAnswer, { summary: { id: 'w5' } }));
  await act(async () => void (await result.current.finish()));
  expect(queryClient.getQueryState(ME_KEY)?.isInvalidated).toBe(true);
});

test('does not show a summary again that was seen, even if the server was never notified', async () => {
  server.getWalkState.mockResolvedValue(complete(walkStateAnswer, { summary: { id: 'w3' } }));
  server.markWalkSeen.mockRejectedValueOnce(new Error('no connection'));
  const { result } = await watchWalk();
  await after(0);
  await act(async () => result.current.markShown());
  // Simulates a restart, which keeps only stored data.
  useWalkStore.getState().reset();
  server.markWalkSeen.mockResolvedValue(undefined);
  await after(61_000);
  await act(async () => wake());
  await after(0);
  expect(result.current.summary).toBeNull();
  expect(server.markWalkSeen.mock.calls).toEqual([['w3'], ['w3']]);
});
