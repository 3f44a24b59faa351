import { ApiError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { useSoftAskStore } from '@/asks/softAskStore';
import { onNextPlayer } from '@/foundation/playerStorage';
import { PUSH_REGISTRATION_KEY } from '@/foundation/storageKeys';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { secureStore } from '@/platform/secureStore/secureStore';
import { guestKeysStore } from '@/session/guestKeys';
import { registerLoginRetryHandler, useLoginWall } from '@/session/loginWall';
import { readPushRegistration } from '@/session/pushRegistration';
import { useSession } from '@/session/sessionStore';
import { readStoredAccessToken, writeStoredAccountKind } from '@/session/storedSession';
import { completeGoogleSignIn } from './googleSignInActions';
import { useSignInOutcome } from './signInOutcomeStore';
import { signOut } from './signOutActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/googleSignIn/googleSignIn', () => ({
  googleSignIn: { isSetUp: () => true, configure: jest.fn(), signOut: jest.fn() },
}));

/** The game server: answers by path, and what it was asked. */
const mockServer = {
  asked: [] as string[],
  answers: {} as Record<string, object | Error>,
};
jest.mock('@/api/apiRequest', () => ({
  setGuestSessionRejectedHandler: () => {},
  apiRequest: async (path: string, { playerToken = '' } = {}) => {
    mockServer.asked.push(path + (playerToken && ` as ${playerToken}`));
    const answer = mockServer.answers[path] ?? {};
    if (answer instanceof Error) throw answer;
    return answer;
  },
}));

const idToken = `${'x'.repeat(30)}.${'y'.repeat(30)}.z`;
const signIn = () => completeGoogleSignIn(idToken, queryClient);
const refusal = (status: number, code: string) => new ApiError(code, status, code, null);
const keys = JSON.stringify({ deviceId: 'yk-0123456789', deviceSecret: 's'.repeat(64) });
const asked = () => mockServer.asked.splice(0).filter((path) => path.startsWith('/v1/auth'));

afterAll(() => queryClient.clear());

beforeEach(async () => {
  useSession.getState().setAccessToken(null);
  useSession.getState().setAccountKind(null);
  useSignInOutcome.getState().clearOutcome();
  useLoginWall.getState().dismiss();
  await writeStoredAccountKind('account');
  mockServer.asked = [];
  mockServer.answers = {
    '/v1/auth/google': { accessToken: 'plain' },
    '/v1/auth/google/link': { accessToken: 'linked' },
  };
});

test('a guest is linked, stays the same player, and keeps what the phone shows', async () => {
  await guestKeysStore.write(keys);
  useSession.getState().setSession('guest', 'guest');
  const { identity } = useSession.getState();
  queryClient.setQueryData(['me', 'en'], { cards: 3 });

  await expect(signIn()).resolves.toMatchObject({ kind: 'signedIn', fromGuest: true });
  expect(asked()).toEqual(['/v1/auth/google/link']);
  expect(useSession.getState()).toMatchObject({
    accessToken: 'linked',
    accountKind: 'account',
    linking: false,
    identity,
  });
  expect(queryClient.getQueryData(['me', 'en'])).toEqual({ cards: 3 });
  expect(await guestKeysStore.read()).toBeNull();
  expect(await readStoredAccessToken()).toBe('linked');
});

test.each([
  ['whom the server no longer knows signs in plainly', 401, 'USER_NOT_FOUND', 'plain'],
  ['who already belongs to an account goes on as that', 409, 'ALREADY_LINKED', 'guest'],
])('a guest %s', async (_name, status, code, token) => {
  useSession.getState().setSession('guest', 'guest');
  mockServer.answers['/v1/auth/google/link'] = refusal(status, code);
  await signIn();
  expect(useSession.getState()).toMatchObject({ accessToken: token, accountKind: 'account' });
});

test('a failed link leaves the guest, the keys and the stored session as they were', async () => {
  await guestKeysStore.write(keys);
  useSession.getState().setSession('guest', 'guest');
  mockServer.answers['/v1/auth/google/link'] = refusal(500, 'OOPS');
  await expect(signIn()).rejects.toThrow('OOPS');
  expect(useSession.getState()).toMatchObject({ accessToken: 'guest', linking: false });
  expect(await guestKeysStore.read()).toBe(keys);
});

describe('a guest of this phone who could not be signed in at the start', () => {
  const forget = jest.fn();
  onNextPlayer(forget);

  beforeEach(async () => {
    forget.mockClear();
    await writeStoredAccountKind('guest');
    await guestKeysStore.write(keys);
  });

  test('is linked all the same', async () => {
    mockServer.answers['/v1/auth/guest'] = { accessToken: 'away', created: false };
    await signIn();
    expect(asked()).toEqual(['/v1/auth/guest', '/v1/auth/google/link as away']);
    expect(useSession.getState().accessToken).toBe('linked');
    expect(forget).not.toHaveBeenCalled();
  });

  test('has nothing to link when the server has just made that guest', async () => {
    mockServer.answers['/v1/auth/guest'] = { accessToken: 'new', created: true };
    await signIn();
    expect(asked()).toEqual(['/v1/auth/guest', '/v1/auth/google']);
    expect(forget).toHaveBeenCalledTimes(1);
  });

  test('is not left behind while the server is busy', async () => {
    mockServer.answers['/v1/auth/guest'] = refusal(429, 'SLOW_DOWN');
    await expect(signIn()).rejects.toThrow('SLOW_DOWN');
    expect(await guestKeysStore.read()).toBe(keys);
  });
});

test.each([
  ['at once', null, 'closed'],
  ['after the player has seen what was merged', { creatures: 9, level: 4 }, 'merged'],
])('the action that the wall stopped runs once: %s', async (_when, merged, phase) => {
  const run = jest.fn();
  const unregister = registerLoginRetryHandler('scanPoint', run);
  useSession.getState().setSession('guest', 'guest');
  useLoginWall.getState().open({ action: 'scanPoint', params: { here: true } });
  mockServer.answers['/v1/auth/google/link'] = { accessToken: 'linked', merged };

  await signIn();
  expect(useLoginWall.getState().phase).toBe(phase);
  if (merged) useLoginWall.getState().runRetry();
  expect(run).toHaveBeenCalledTimes(1);
  expect(useSignInOutcome.getState().outcome).toMatchObject({ merged, viaNeed: true });
  unregister();
});

test('a sign-out leaves nothing of the player, even when the server does not answer', async () => {
  jest.useFakeTimers();
  await signIn();
  queryClient.setQueryData(['me', 'en'], { cards: 3 });
  useSoftAskStore.setState({ queued: { kind: 'notifications', trigger: null } });
  const registration = {
    token: 't',
    platform: 'android',
    locale: 'en',
    timezone: 'UTC',
    sentAt: 1,
  };
  secureStore.set(PUSH_REGISTRATION_KEY, JSON.stringify(registration));
  mockServer.answers['/v1/me/push-token'] = new Promise(() => {});

  const done = signOut();
  await jest.advanceTimersByTimeAsync(2000);
  await done;
  expect(useSession.getState().accessToken).toBeNull();
  expect(await readStoredAccessToken()).toBeNull();
  expect(readPushRegistration()).toBeNull();
  expect(queryClient.getQueryData(['me', 'en'])).toBeUndefined();
  expect(useSoftAskStore.getState().queued).toBeNull();
  // Google would otherwise take the next player for this one, without asking.
  expect(googleSignIn.signOut).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
