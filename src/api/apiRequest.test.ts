import { SECURE_ACCESS_TOKEN_KEY } from '@/foundation/storageKeys';
import { useLocaleStore } from '@/i18n/localeStore';
import { secureStore } from '@/platform/secureStore/secureStore';
import { useLoginWall } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';
import { shareStorageWith } from '@/session/storageOwner';
import {
  clearStoredSession,
  renewStoredAccessToken,
  writeStoredAccessToken,
} from '@/session/storedSession';
import { NetworkError, PlayerChangedError } from './apiErrors';
import { apiRequest, requestLimits } from './apiRequest';
import { useRelaxedRangeStore } from './stores/relaxedRangeStore';
import { accessToken, answer, dropped, scriptedServer, stalled } from './testing/scriptedServer';

// It requests `/v1/me` a second after a failed request, and the next test would count that.
jest.mock('./serverReturn');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/foundation/walkLog');

const server = scriptedServer();
const session = () => useSession.getState();
/** Waits for pending changes, and returns the stored token. */
async function storedToken() {
  await renewStoredAccessToken('no such token', '');
  return secureStore.getAsync(SECURE_ACCESS_TOKEN_KEY);
}
/** Time for a response to arrive whose request has already failed. */
const arrival = () => new Promise((resume) => setTimeout(resume, 50));
const ada = accessToken('ada');
const boris = accessToken('boris');

async function signIn(token: string) {
  await writeStoredAccessToken(token);
  session().setSession(token, 'account');
}

async function signOut() {
  await clearStoredSession();
  session().setAccessToken(null);
}

beforeEach(async () => {
  jest.replaceProperty(requestLimits, 'retryPauseMs', 1);
  await signIn(ada);
});
afterEach(() => jest.restoreAllMocks());

test("sends the token, the language and the device's permissions", async () => {
  useLocaleStore.setState({ lang: 'ru' });
  useRelaxedRangeStore.setState({ enabled: true, grantedRangeM: 500 });
  server.on('POST /v1/scan', answer(200, { ok: true }));
  const request = { method: 'post', json: { lat: 1 }, headers: { authorization: 'mine' } };
  expect(await apiRequest('/v1/scan', request)).toEqual({ ok: true });
  expect(await apiRequest('/v1/scan', { ...request, anonymous: true })).toEqual({ ok: true });

  const [own, anonymous] = server.heard;
  expect(own).toMatchObject({
    body: '{"lat":1}',
    headers: {
      authorization: `Bearer ${ada}`,
      'accept-language': 'ru',
      'content-type': 'application/json',
      'x-notif-permission': 'granted',
      'x-relaxed-range': '1',
    },
  });
  expect(anonymous?.headers).not.toHaveProperty('authorization');
  expect(anonymous?.headers).not.toHaveProperty('x-relaxed-range');
});

describe('without a response', () => {
  const slow = 'Сервер не ответил вовремя. Похоже на слабый сигнал сети.';
  const unreachable = 'Нет связи с сервером. Проверь сеть и повтори.';

  test.each([
    ['two attempts to read a stalled body', 'GET', stalled, slow, 2],
    ['one change with a stalled body', 'POST', stalled, slow, 1],
    ['one change without a response', 'POST', () => {}, slow, 1],
    ['two reads with a broken connection', 'GET', dropped, unreachable, 2],
    ['one change with a broken connection', 'POST', dropped, unreachable, 1],
  ])('fails after %s', async (_, method, reply, message, attempts) => {
    if (message === slow) {
      jest.replaceProperty(requestLimits, 'read', { timeoutMs: 150, attempts: 2 });
      jest.replaceProperty(requestLimits, 'change', { timeoutMs: 150, attempts: 1 });
    }
    server.on(`${method} /v1/me?a=1`, reply);
    const failure = await apiRequest('/v1/me?a=1', { method }).catch((error) => error);
    expect(failure).toBeInstanceOf(NetworkError);
    expect(failure).toMatchObject({ message, url: expect.stringMatching(/^http.*\/v1\/me\?a=1$/) });
    expect(server.heard).toHaveLength(attempts);
  });

  test('repeats a read that failed once', async () => {
    server.on('GET /v1/me', dropped, answer(200, { id: 7 }));
    expect(await apiRequest('/v1/me')).toEqual({ id: 7 });
  });

  test('lets the caller abort a request, even while the body is loading', async () => {
    const caller = new AbortController();
    const request = apiRequest('/v1/me', { signal: caller.signal });
    (await server.next('GET /v1/me'))(stalled);
    setTimeout(() => caller.abort(), 10);
    await expect(request).rejects.toBeInstanceOf(NetworkError);
    expect(server.heard).toHaveLength(1);
  });
});

describe('a renewed token', () => {
  const renewed = accessToken('ada-2');
  const renewal = answer(200, {}, { 'x-access-token': renewed });

  test('is used and stored, and the player stays the same', async () => {
    const { identity } = session();
    server.on('GET /v1/me', renewal);
    await apiRequest('/v1/me');
    expect(session()).toMatchObject({ accessToken: renewed, identity });
    expect(await storedToken()).toBe(renewed);
  });

  test('does not sign a player in again who has signed out', async () => {
    const late = apiRequest('/v1/me');
    const reply = await server.next('GET /v1/me');
    await signOut();
    reply(renewal);
    await expect(late).rejects.toBeInstanceOf(PlayerChangedError);
    await arrival();
    expect(session().accessToken).toBeNull();
    expect(await storedToken()).toBeNull();
  });

  test('is not stored while the player signs out', async () => {
    server.on('GET /v1/me', renewal);
    await clearStoredSession();
    await apiRequest('/v1/me');
    session().setAccessToken(null);
    expect(await storedToken()).toBeNull();
  });

  test('does not affect the next player', async () => {
    const late = apiRequest('/v1/me');
    const reply = await server.next('GET /v1/me');
    await signOut();
    await signIn(boris);
    reply(renewal);
    await expect(late).rejects.toBeInstanceOf(PlayerChangedError);
    await arrival();
    expect(session().accessToken).toBe(boris);
    expect(await storedToken()).toBe(boris);
  });

  test('does not replace the token of an account that the guest has linked meanwhile', async () => {
    session().setSession(accessToken('guest'), 'guest');
    const late = apiRequest('/v1/badges');
    const reply = await server.next('GET /v1/badges');
    await shareStorageWith(boris);
    session().setSession(boris, 'account', 'last');
    reply(renewal);
    await late;
    expect(session().accessToken).toBe(boris);
  });

  test('is used for a second try if the old token is rejected later', async () => {
    const late = apiRequest('/v1/badges');
    const reply = await server.next('GET /v1/badges');
    server.on('GET /v1/me', renewal);
    await apiRequest('/v1/me');
    server.on('GET /v1/badges', answer(200, { badges: [] }));
    reply(answer(401, { error: 'INVALID_ACCESS_TOKEN' }));
    await expect(late).resolves.toEqual({ badges: [] });
    expect(session().accessToken).toBe(renewed);
  });
});

test('ends a session once when the server rejects it, and only for certain error codes', async () => {
  server.on('GET /v1/badges', answer(401, { error: 'OTHER' }));
  server.on('POST /v1/auth/google/link', answer(401, { error: 'INVALID_ACCESS_TOKEN' }));
  await expect(apiRequest('/v1/badges')).rejects.toMatchObject({ code: 'OTHER' });
  await expect(apiRequest('/v1/auth/google/link', { method: 'POST' })).rejects.toThrow();
  expect(session().accessToken).toBe(ada);

  const identity = session().identity;
  const requests = [apiRequest('/v1/me'), apiRequest('/v1/me')];
  const replies = [await server.next('GET /v1/me'), await server.next('GET /v1/me')];
  for (const reply of replies) reply(answer(401, { error: 'USER_NOT_FOUND' }));
  expect((await Promise.allSettled(requests)).map(({ status }) => status)).toEqual([
    'rejected',
    'rejected',
  ]);
  expect(session()).toMatchObject({
    accessToken: null,
    signedOutReason: 'expired',
    accountKind: 'account',
    identity: identity + 1,
  });
  expect(await storedToken()).toBeNull();
});

test('repeats a request that was sent before the first sign-in, with the new token', async () => {
  useSession.setState(useSession.getInitialState());
  const early = apiRequest('/v1/me');
  const reply = await server.next('GET /v1/me');
  await signIn(boris);
  server.on('GET /v1/me', answer(200, { id: 'boris' }));
  reply(answer(401, { error: 'AUTH_REQUIRED' }));
  expect(await early).toEqual({ id: 'boris' });
  expect(server.heard.map(({ headers }) => headers.authorization)).toEqual([
    undefined,
    `Bearer ${boris}`,
  ]);
});

describe('a request whose player has signed out', () => {
  const playerChanged = { name: 'PlayerChangedError' };
  const deletion = { method: 'DELETE', noContent: true, repeatable: true };

  test('fails at once, and is not repeated for another player', async () => {
    const request = apiRequest('/v1/me', deletion);
    const reply = await server.next('DELETE /v1/me');
    await signOut();
    await expect(request).rejects.toMatchObject(playerChanged);
    await signIn(boris);
    reply(dropped);
    await arrival();
    expect(server.heard).toHaveLength(1);
  });

  test('is not sent if the next player has signed in before', async () => {
    server.on('DELETE /v1/me', answer(204, ''));
    const request = apiRequest('/v1/me', deletion);
    session().setSession(boris, 'account');
    await expect(request).rejects.toMatchObject(playerChanged);
    expect(server.heard).toEqual([]);
  });

  test('is not repeated with the token of the next player', async () => {
    await signOut();
    const request = apiRequest('/v1/me', deletion);
    const reply = await server.next('DELETE /v1/me');
    await signIn(boris);
    reply(answer(401, { error: 'AUTH_REQUIRED' }));
    await expect(request).rejects.toMatchObject(playerChanged);
    expect(server.heard).toHaveLength(1);
  });
});

test('opens the login wall for an action that needs an account, and stores the action', async () => {
  const body = { error: 'LOGIN_REQUIRED', retry: { action: 'scanPoint', mapPointId: 'p1' } };
  server.on('POST /v1/scan', answer(403, body));
  await expect(apiRequest('/v1/scan', { method: 'POST' })).rejects.toMatchObject({ status: 403 });
  expect(useLoginWall.getState()).toMatchObject({
    phase: 'open',
    retry: { action: 'scanPoint', params: { mapPointId: 'p1' } },
  });
  await signOut();
  expect(useLoginWall.getState()).toMatchObject({ phase: 'closed', retry: null });
});

test('rejects a response that is empty or not JSON', async () => {
  server.on('GET /v1/me', answer(200, ' '), answer(200, '<html>'));
  server.on('DELETE /v1/me', answer(204, ''));
  await expect(apiRequest('/v1/me')).rejects.toThrow(/^Пустой ответ от API \(200\)/);
  await expect(apiRequest('/v1/me')).rejects.toThrow(/^Ответ API не JSON \(http.*<html>$/);
  expect(await apiRequest('/v1/me', { method: 'DELETE', noContent: true })).toBeUndefined();
});
