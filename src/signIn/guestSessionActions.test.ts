import { QueryObserver } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { me } from '@/api/testing/records';
import { accessToken, answer, dropped, scriptedServer } from '@/api/testing/scriptedServer';
import { get } from '@/api/verbs';
import { onNextPlayer } from '@/foundation/playerStorage';
import {
  GUEST_DEVICE_KEY,
  SECURE_ACCESS_TOKEN_KEY,
  SESSION_KIND_KEY,
} from '@/foundation/storageKeys';
import { secureStore } from '@/platform/secureStore/secureStore';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { forgetOwners } from '@/session/storageOwner';
import { clearStoredSession, writeStoredAccessToken } from '@/session/storedSession';
import { retryGuestSession, startGuestSession } from './guestSessionActions';
import { noteOpenLink } from './openLinkFile';
import { decideSessionStart } from './sessionStart';
import { startSession } from './sessionStartActions';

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

beforeEach(async () => {
  for (const key of [GUEST_DEVICE_KEY, SECURE_ACCESS_TOKEN_KEY, SESSION_KIND_KEY]) {
    await secureStore.deleteAsync(key);
  }
  forgetOwners();
  useSession.setState({ ...useSession.getInitialState(), sessionHydrated: true });
});
afterEach(() => jest.restoreAllMocks());

test('a new phone becomes a guest with one request, and keeps its keys', async () => {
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
  ['nobody knows leaves nothing to the one who follows', true, 1],
  ['the server recognises finds everything again', false, 0],
])('a guest whom, after a restart, %s', async (_, created, changes) => {
  const forget = jest.fn();
  onNextPlayer(forget);
  server.on(signInCall, guest('g1', created));
  await startGuestSession();
  expect(forget).toHaveBeenCalledTimes(changes);
});

test.each([{}, [], null, { accessToken: 7 }, { accessToken: '' }])(
  'the answer %j begins no session',
  async (odd) => {
    server.on(signInCall, answer(200, odd), guest('g1'));
    expect(await startGuestSession()).toBe('failed');
    expect(session()).toMatchObject({ accessToken: null, guestStart: 'failed' });
    expect(await startGuestSession()).toBe('ok');
  },
);

test('keys that cannot be read are not replaced', async () => {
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

test('keys that the server refuses are replaced once', async () => {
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

test('a retry waits for the try under way, and lets the guest in when that one fails', async () => {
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

test('a guest who went into an account unheard is asked to sign in, not replaced by a new one', async () => {
  server.on(signInCall, guest('g1'), guest('g2'));
  await startGuestSession();
  await noteOpenLink('google-mary');
  server.on('GET /v1/me', answer(401, { error: 'USER_NOT_FOUND' }));
  await get('/v1/me').catch(() => {});
  await startGuestSession();
  expect(session()).toMatchObject({
    accessToken: null,
    accountKind: 'account',
    signedOutReason: 'expired',
  });
  expect(await secureStore.getAsync(SECURE_ACCESS_TOKEN_KEY)).toBeNull();
  await noteOpenLink(null);
});

test('whoever signs in first keeps the session', async () => {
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

test('a failed start brings no guest after an account has come and gone', async () => {
  const start = startGuestSession();
  const reply = await server.next(signInCall);
  session().setSession(accessToken('account'), 'account');
  reply(dropped);
  expect(await start).toBe('failed');
  session().setAccessToken(null);
  await retryGuestSession();
  expect(server.heard).toHaveLength(1);
});

describe('a guest whom the server refuses', () => {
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

  test('plays on when the keys are still known', async () => {
    const { identity } = session();
    await playUntilRefused(guest('g1-again', false));
    expect(session()).toMatchObject({ accountKind: 'guest', identity: identity + 1 });
    expect(playerChanged).not.toHaveBeenCalled();
  });

  const g1 = me();
  test.each([
    ['sees after all what could not be read', [refused, answer(200, g1)], g1],
    ['is not asked for without end when no token will do', [refused], undefined],
  ])('%s', async (_, replies, data) => {
    server.on(signInCall, guest('g1'), guest('g2', false), guest('g3', false), guest('g4', false));
    await startGuestSession();
    server.on('GET /v1/me', ...replies);
    const queryFn = () => get('/v1/me');
    const screen = new QueryObserver(queryClient, { queryKey: ['me'], queryFn });
    const leave = screen.subscribe(() => {});
    const asked = () => server.heard.filter(({ call }) => call === 'GET /v1/me').length;
    const read = () => screen.getCurrentResult().data;
    while (asked() < 2 || (data && !read())) await pause(10);
    // Nothing more is asked.
    await pause(200);
    expect(read()).toEqual(data);
    expect(asked()).toBe(2);
    leave();
    queryClient.clear();
  });

  test('is replaced by a new one when they are not', async () => {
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
] as const)('a start with the token "%s" of kind %s', (storedToken, storedKind, decision) => {
  const tokenExpired = storedToken === 'expired';
  expect(decideSessionStart({ storedToken, tokenExpired, storedKind })).toEqual(decision);
});

test('an expired account is signed out for good, even when the token cannot be deleted', async () => {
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
