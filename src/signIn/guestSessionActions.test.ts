import { QueryObserver } from '@tanstack/react-query';
import { waitFor } from '@testing-library/react-native';
import { setGuestSessionRejectedHandler } from '@/api/apiRequest';
import { get } from '@/api/client';
import { queryClient } from '@/api/queryClient';
import { onServerReturn } from '@/api/serverReturn';
import { me } from '@/api/testing/records';
import { accessToken, answer, dropped, scriptedServer } from '@/api/testing/scriptedServer';
import { onNextPlayer } from '@/foundation/playerStorage';
import {
  GUEST_DEVICE_KEY,
  SECURE_ACCESS_TOKEN_KEY,
  SESSION_KIND_KEY,
} from '@/foundation/storageKeys';
import * as clock from '@/platform/clock/clock';
import { secureStore } from '@/platform/secureStore/secureStore';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { forgetOwners } from '@/session/storageOwner';
import { clearStoredSession, writeStoredAccessToken } from '@/session/storedSession';
import { replaceGuestToken, retryGuestSession, startGuestSession } from './guestSessionActions';
import { setPendingGoogleLink } from './pendingGoogleLinkFile';
import { decideSessionStart } from './sessionStart';
import { startSession } from './sessionStartActions';

// It requests `/v1/me` a second after a failed request, and the next test would count that.
jest.mock('@/api/serverReturn');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/foundation/walkLog');

const signInCall = 'POST /v1/auth/guest';
const server = scriptedServer();
const session = () => useSession.getState();
const guest = (name: string, created = true, player = created ? name : 'g1') =>
  answer(200, { accessToken: accessToken(name, 3600, player), created });
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const keysSent = () =>
  server.heard.filter(({ call }) => call === signInCall).map(({ body }) => JSON.parse(body));

const { monotonicNow } = clock;
let aheadMs = 0;

beforeAll(() => setGuestSessionRejectedHandler(replaceGuestToken));
beforeEach(async () => {
  // Hours later, the tokens that the previous test has requested no longer count.
  aheadMs += 10_000_000;
  jest.spyOn(clock, 'monotonicNow').mockImplementation(() => monotonicNow() + aheadMs);
  for (const key of [GUEST_DEVICE_KEY, SECURE_ACCESS_TOKEN_KEY, SESSION_KIND_KEY]) {
    await secureStore.deleteAsync(key);
  }
  forgetOwners();
  useSession.setState({ ...useSession.getInitialState(), sessionHydrated: true });
});
afterEach(() => jest.restoreAllMocks());

test('starts a guest on a new device with one request, and stores the keys', async () => {
  server.on(signInCall, guest('g1'));
  expect(await Promise.all([startGuestSession(), startGuestSession()])).toEqual(['ok', 'ok']);
  expect(session()).toMatchObject({ accountKind: 'guest', guestStart: 'idle' });
  expect(await secureStore.getAsync(SECURE_ACCESS_TOKEN_KEY)).toBe(session().accessToken);
  await startGuestSession();
  const [first, second, ...more] = keysSent();
  expect(first).toEqual({
    deviceId: expect.stringMatching(/^yk-[0-9a-f]{32}$/),
    deviceSecret: expect.stringMatching(/^[0-9a-f]{64}$/),
  });
  expect(second).toEqual(first);
  expect(more).toEqual([]);
});

test.each([
  ['a guest unknown to the server starts without the previous data', true, 1],
  ['a guest known to the server keeps all data', false, 0],
])('after a restart, %s', async (_, created, changes) => {
  const forget = jest.fn();
  onNextPlayer(forget);
  server.on(signInCall, guest('g1', created));
  await startGuestSession();
  expect(forget).toHaveBeenCalledTimes(changes);
});

test.each([{}, [], null, { accessToken: 7 }, { accessToken: '' }])(
  'starts no session after the response %j',
  async (odd) => {
    server.on(signInCall, answer(200, odd), guest('g1'));
    expect(await startGuestSession()).toBe('failed');
    expect(session()).toMatchObject({ accessToken: null, guestStart: 'failed' });
    expect(await startGuestSession()).toBe('ok');
  },
);

test('does not replace keys that cannot be read', async () => {
  server.on(signInCall, guest('g1'));
  await startGuestSession();
  const stored = await secureStore.getAsync(GUEST_DEVICE_KEY);
  session().setAccessToken(null);

  const read = jest.spyOn(secureStore, 'getAsync').mockRejectedValue(new Error('locked'));
  expect(await startGuestSession()).toBe('failed');
  expect(session()).toMatchObject({ accessToken: null, guestStart: 'failed' });
  read.mockRestore();
  expect(await secureStore.getAsync(GUEST_DEVICE_KEY)).toBe(stored);
});

test('replaces rejected keys once', async () => {
  server.on(signInCall, guest('g1'));
  await startGuestSession();
  server.on(signInCall, answer(403, { error: 'GUEST_SECRET_MISMATCH' }), guest('g2'));
  expect(await startGuestSession()).toBe('ok');
  server.on(signInCall, answer(403, { error: 'GUEST_SECRET_MISMATCH' }));
  expect(await startGuestSession()).toBe('failed');
  const ids = keysSent().map(({ deviceId }) => deviceId);
  expect(ids).toHaveLength(5);
  expect(new Set(ids).size).toBe(3);
});

test('waits for the pending attempt before a retry, and signs the guest in if it fails', async () => {
  const first = startGuestSession();
  const reply = await server.next(signInCall);
  const retries = [retryGuestSession(), retryGuestSession()];
  server.on(signInCall, guest('g1'));
  reply(dropped);
  expect(await first).toBe('failed');
  await Promise.all(retries);
  expect(session().accessToken).not.toBeNull();
  expect(server.heard).toHaveLength(2);
});

test('asks a guest to sign in, instead of creating a new one, if a link was made without a response', async () => {
  server.on(signInCall, guest('g1'), guest('g2'));
  await startGuestSession();
  await setPendingGoogleLink('google-mary');
  server.on('GET /v1/me', answer(401, { error: 'USER_NOT_FOUND' }));
  await get('/v1/me').catch(() => {});
  await startGuestSession();
  expect(session()).toMatchObject({
    accessToken: null,
    accountKind: 'account',
    signedOutReason: 'expired',
  });
  expect(await secureStore.getAsync(SECURE_ACCESS_TOKEN_KEY)).toBeNull();
  await setPendingGoogleLink(null);
});

test('keeps the session of an account that signed in first', async () => {
  const start = startGuestSession();
  const reply = await server.next(signInCall);
  const account = accessToken('account');
  await writeStoredAccessToken(account);
  session().setSession(account, 'account');
  reply(guest('late'));
  expect(await start).toBe('ok');
  expect(session()).toMatchObject({ accessToken: account, accountKind: 'account' });
  expect(await secureStore.getAsync(SECURE_ACCESS_TOKEN_KEY)).toBe(account);
});

test('starts no guest after a failed start if an account has signed in and out since', async () => {
  const start = startGuestSession();
  const reply = await server.next(signInCall);
  session().setSession(accessToken('account'), 'account');
  reply(dropped);
  expect(await start).toBe('failed');
  session().setAccessToken(null);
  await retryGuestSession();
  expect(server.heard).toHaveLength(1);
});

describe('a guest whose token the server rejects', () => {
  const playerChanged = jest.fn();
  const refused = answer(401, { error: 'INVALID_ACCESS_TOKEN' });
  onPlayerChange(playerChanged);

  async function playUntilRefused(...replies: ReturnType<typeof answer>[]) {
    server.on(signInCall, guest('g1'), ...replies);
    await startGuestSession();
    playerChanged.mockClear();
    server.on('GET /v1/me', refused);
    await Promise.allSettled([get('/v1/me'), get('/v1/me')]);
    await startGuestSession({ replaceKeysOnMismatch: false });
  }

  test('continues if the server still has the keys', async () => {
    const { identity } = session();
    await playUntilRefused(guest('g1-again', false));
    expect(session()).toMatchObject({ accountKind: 'guest', identity: identity + 1 });
    expect(playerChanged).not.toHaveBeenCalled();
  });

  const g1 = me();
  test.each([
    ['refetches data that failed to load', [refused, answer(200, g1)], g1],
    ['stops requesting tokens if none is accepted', [refused], undefined],
  ])('%s', async (_, replies, data) => {
    server.on(signInCall, guest('g1'), guest('g2', false), guest('g3', false), guest('g4', false));
    await startGuestSession();
    server.on('GET /v1/me', ...replies);
    const queryFn = () => get('/v1/me');
    const screen = new QueryObserver(queryClient, { queryKey: ['me'], queryFn });
    const leave = screen.subscribe(() => {});
    const asked = () => server.heard.filter(({ call }) => call === 'GET /v1/me').length;
    const read = () => screen.getCurrentResult().data;
    const check = () => expect([asked(), read()]).toEqual([2, data]);
    await waitFor(check, { timeout: 30_000 });
    // No further request follows.
    await pause(200);
    check();
    leave();
    queryClient.clear();
  });

  test.each([
    ['every new token', (index: number) => `h${index}`],
    ['the only token it gives', () => 'h'],
  ])('is not replaced again and again if the server rejects %s', async (_, nameOf) => {
    const names = Array.from({ length: 50 }, (_, index) => guest(nameOf(index), false));
    server.on(signInCall, ...names);
    await startGuestSession();
    const leave = ['/v1/me', '/v1/badges'].map((path) => {
      server.on(`GET ${path}`, refused);
      const queryFn = () => get(path as '/v1/me');
      return new QueryObserver(queryClient, { queryKey: [path], queryFn }).subscribe(() => {});
    });
    await pause(500);
    expect(keysSent().length).toBeLessThan(4);
    for (const end of leave) end();
    queryClient.clear();
  });

  test('is replaced less and less often while the server rejects every new token', async () => {
    const replies = Array.from({ length: 200 }, (_, index) => guest(`i${index}`));
    server.on(signInCall, ...replies);
    await startGuestSession();
    const replacementsWithin = async (ms: number) => {
      const before = keysSent().length;
      for (let passedMs = 0; passedMs < ms; passedMs += 5000) {
        await replaceGuestToken(session().accessToken ?? '');
        aheadMs += 5000;
      }
      return keysSent().length - before;
    };
    expect(await replacementsWithin(600_000)).toBeLessThan(16);
    // The app was in the background.
    aheadMs += 600_000;
    expect(await replacementsWithin(60_000)).toBe(1);
    // The server was away.
    for (const [listener] of jest.mocked(onServerReturn).mock.calls) listener();
    expect(await replacementsWithin(5000)).toBe(1);
  });

  test('gets a new token after a failed link that began during the first attempt', async () => {
    server.on(signInCall, guest('j1'));
    await startGuestSession();
    const { accessToken: first } = session();
    server.on(signInCall);
    const attempt = replaceGuestToken(first ?? '');
    const reply = await server.next(signInCall);
    session().setLinking(true);
    reply(guest('j2', false));
    await attempt;
    session().setLinking(false);
    server.on(signInCall, guest('j3', false));
    await replaceGuestToken(first ?? '');
    expect(session().accessToken).not.toBe(first);
  });

  test('stays signed in to an account that was linked during a failed attempt', async () => {
    server.on(signInCall, guest('k1'));
    await startGuestSession();
    server.on(signInCall);
    const attempt = replaceGuestToken(session().accessToken ?? '');
    const reply = await server.next(signInCall);
    const account = accessToken('account');
    session().setSession(account, 'account');
    reply(dropped);
    await attempt;
    expect(session().accessToken).toBe(account);
  });

  test('is replaced by a new guest if the server no longer has the keys', async () => {
    await playUntilRefused(guest('g2'), guest('g2', false, 'g2'));
    expect(playerChanged).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ['good', 'guest', { kind: 'use-token', accountKind: 'guest' }],
  ['good', null, { kind: 'use-token', accountKind: 'account' }],
  ['expired', 'guest', { kind: 'guest' }],
  ['expired', 'account', { kind: 'signed-out', expired: true }],
  ['expired', null, { kind: 'signed-out', expired: true }],
  ['', 'guest', { kind: 'guest' }],
  ['', 'account', { kind: 'signed-out', expired: false }],
  ['', null, { kind: 'guest' }],
] as const)(
  'decides how to start with the token "%s" of kind %s',
  (storedToken, storedKind, decision) => {
    const tokenExpired = storedToken === 'expired';
    expect(decideSessionStart({ storedToken, tokenExpired, storedKind })).toEqual(decision);
  },
);

test('signs out an expired account for good, even if the token cannot be deleted', async () => {
  await writeStoredAccessToken(accessToken('account', 30));
  await secureStore.setAsync(SESSION_KIND_KEY, 'account');
  jest.spyOn(secureStore, 'deleteAsync').mockRejectedValue(new Error('locked'));
  await startSession();
  expect(session()).toMatchObject({
    sessionHydrated: true,
    accessToken: null,
    signedOutReason: 'expired',
    accountKind: 'account',
  });

  useSession.setState(useSession.getInitialState());
  await startSession();
  expect(session()).toMatchObject({ accessToken: null, signedOutReason: null });
  expect(server.heard).toHaveLength(0);
  jest.restoreAllMocks();
  await clearStoredSession();
});
