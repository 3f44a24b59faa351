import { QueryObserver } from '@tanstack/react-query';
import { useSession } from '@/session/sessionStore';
import { ApiError, NetworkError } from './apiErrors';
import { patchQuery } from './invalidateQueries';
import { queryClient } from './queryClient';

const session = () => useSession.getState();
const settle = () => new Promise((resolve) => setImmediate(resolve));

/** Queries whose responses the test sends by hand. */
function reads() {
  const waiting: ((name: string) => void)[] = [];
  const queryFn = () => new Promise<string>((resolve) => waiting.push(resolve));
  return { waiting, queryFn };
}

afterEach(() => queryClient.clear());

test('caches only responses for the current player', async () => {
  session().setSession('a', 'guest');
  const { waiting, queryFn } = reads();
  const shown = new QueryObserver<string>(queryClient, { queryKey: ['me'], queryFn });
  const stopShowing = shown.subscribe(() => {});
  const left = queryClient.fetchQuery({ queryKey: ['badges'], queryFn }).catch(() => 'cancelled');
  waiting[0]?.('ada');
  await settle();
  expect(shown.getCurrentResult().data).toBe('ada');
  void shown.refetch();

  // A renewed token does not clear the cache.
  session().setAccessToken('a2');
  expect(shown.getCurrentResult().data).toBe('ada');

  session().setSession('b', 'account');
  await settle();
  expect(shown.getCurrentResult().data).toBeUndefined();
  for (const answer of waiting.slice(1, 3)) answer('ada, late');
  await settle();
  expect(await left).toBe('cancelled');
  expect(queryClient.getQueryData(['badges'])).toBeUndefined();
  expect(shown.getCurrentResult().data).toBeUndefined();

  // The mounted screen has refetched for the new player.
  expect(waiting).toHaveLength(4);
  waiting[3]?.('boris');
  await settle();
  expect(shown.getCurrentResult().data).toBe('boris');

  session().setAccessToken(null);
  await settle();
  expect(shown.getCurrentResult().data).toBeUndefined();
  expect(waiting).toHaveLength(4);
  stopShowing();
});

test('forgets the player after a change of language too', async () => {
  session().setSession('a', 'account');
  const { waiting, queryFn } = reads();
  const inEnglish = {
    queryKey: ['me', 'en'],
    queryFn,
    initialData: 'ada',
    initialDataUpdatedAt: 0,
  };
  const shown = new QueryObserver<string>(queryClient, inEnglish);
  const stopShowing = shown.subscribe(() => {});
  waiting[0]?.('ada');
  await settle();
  session().setSession('b', 'account');
  expect(shown.getCurrentResult().data).toBeUndefined();
  waiting[1]?.('boris');
  await settle();
  expect(shown.getCurrentResult().data).toBe('boris');
  stopShowing();
});

test('restarts only pending reads after a change, not those in another language', async () => {
  const { waiting, queryFn } = reads();
  for (const lang of ['en', 'ru']) {
    void queryClient.fetchQuery({ queryKey: ['looks', lang], queryFn });
    waiting.at(-1)?.('plain');
  }
  await settle();
  void queryClient.refetchQueries({ queryKey: ['looks', 'ru'] });
  patchQuery(queryClient, ['looks'], () => 'red');
  expect(waiting).toHaveLength(4);
  waiting[2]?.('plain');
  await settle();
  expect(queryClient.getQueryData(['looks', 'ru'])).toBe('red');
});

test.each([
  ['retries once after a network error', new NetworkError('lost', ''), 2],
  ['retries once after a server error', new ApiError('down', 503, null, null), 2],
  ['does not retry after a 4xx', new ApiError('no', 403, 'LOGIN_REQUIRED', null), 1],
])('%s', async (_, error, calls) => {
  jest.useFakeTimers();
  const queryFn = jest.fn().mockRejectedValue(error);
  const screen = new QueryObserver(queryClient, { queryKey: ['badges'], queryFn });
  const leave = screen.subscribe(() => {});
  await jest.advanceTimersByTimeAsync(60_000);
  expect(screen.getCurrentResult().error).toBe(error);
  expect(queryFn).toHaveBeenCalledTimes(calls);
  leave();
  jest.useRealTimers();
});
