import { accountApi } from '@/api/accountApi';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { accessToken } from '@/api/testing/scriptedServer';
import { appState } from '@/platform/appState/appState';
import { useSession } from '@/session/sessionStore';
import { keepTryingGuest } from './guestRetryActions';
import { startGuestSession } from './guestSessionActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.mock('@/platform/network/network', () => ({ network: { subscribe: () => () => {} } }));
jest.mock('@/platform/appState/appState', () => ({
  appState: { subscribe: jest.fn(() => () => {}) },
}));
jest.mock('@/api/accountApi', () => ({ accountApi: { signInGuest: jest.fn() } }));

const signIn = jest.mocked(accountApi.signInGuest);
const session = () => useSession.getState();

test.each([
  ['without network', new NetworkError('gone', ''), 'failed'],
  ['while the server takes no guests', new ApiError('no', 404, null, null), 'idle'],
])('a guest shut out %s is let in by itself', async (_, failure, guestStart) => {
  jest.useFakeTimers();
  useSession.setState({ ...useSession.getInitialState(), sessionHydrated: true });
  signIn.mockReset().mockRejectedValue(failure);
  await startGuestSession();
  expect(session().guestStart).toBe(guestStart);

  const tries: number[] = [];
  const begun = Date.now();
  signIn.mockImplementation(async () => {
    tries.push((Date.now() - begun) / 1000);
    throw failure;
  });
  const stop = keepTryingGuest();
  await jest.advanceTimersByTimeAsync(180_000);
  expect(tries).toEqual([2, 6, 14, 29, 59, 119, 179]);

  const [[hear]] = jest.mocked(appState.subscribe).mock.calls.slice(-1) as [[(s: string) => void]];
  hear('background');
  await jest.advanceTimersByTimeAsync(600_000);
  expect(tries).toHaveLength(7);
  signIn.mockResolvedValue({ accessToken: accessToken('guest'), created: true });
  hear('active');
  await jest.advanceTimersByTimeAsync(0);
  expect(session().accountKind).toBe('guest');
  expect(jest.getTimerCount()).toBe(0);
  stop();
  jest.useRealTimers();
});
