import { QueryObserver } from '@tanstack/react-query';
import { useSession } from '@/session/sessionStore';
import { ApiError, NetworkError } from './apiErrors';
import { queryClient } from './queryClient';

const session = () => useSession.getState();
const settle = () => new Promise((resolve) => setImmediate(resolve));

/** Reads that are answered by hand. */
function reads() {
  const waiting: ((name: string) => void)[] = [];
  const queryFn = () => new Promise<string>((resolve) => waiting.push(resolve));
  return { waiting, queryFn };
}

afterEach(() => queryClient.clear());

test('the cache holds the answers of the present player only', async () => {
  session().setSession('a', 'guest');
  const { waiting, queryFn } = reads();
  const shown = new QueryObserver<string>(queryClient, { queryKey: ['me'], queryFn });
  const stopShowing = shown.subscribe(() => {});
  const left = queryClient.fetchQuery({ queryKey: ['badges'], queryFn }).catch(() => 'cancelled');
  waiting[0]?.('ada');
  await settle();
  expect(shown.getCurrentResult().data).toBe('ada');
  void shown.refetch();

  // A renewed token changes nothing.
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

  // The screen that stayed up has asked again, for the new player.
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

test.each([
  ['a lost answer is asked for once more', new NetworkError('lost', ''), 2],
  ['a server that fails, too', new ApiError('down', 503, null, null), 2],
  ['a refusal stands', new ApiError('no', 403, 'LOGIN_REQUIRED', null), 1],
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
