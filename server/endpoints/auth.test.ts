import { newGuestKeys, startTestServer, type TestServer } from '../testing/testServer.ts';

let table: TestServer;
beforeAll(async () => {
  table = await startTestServer();
});
afterAll(() => table.close());

const signIn = (keys: object) => table.call('POST', '/v1/auth/guest', { body: keys });

describe('guest sign-in', () => {
  test('the same device id and secret give the same guest', async () => {
    const keys = newGuestKeys();
    const first = await signIn(keys);
    const second = await signIn(keys);
    expect([first.body.created, second.body.created]).toEqual([true, false]);
    const me = await Promise.all(
      [first, second].map(({ body }) => table.call('GET', '/v1/me', { token: body.accessToken })),
    );
    expect(me[0]?.body.user).toMatchObject({ guest: true, id: me[1]?.body.user.id });
  });

  test('a known device id with another secret is rejected', async () => {
    const keys = newGuestKeys();
    await signIn(keys);
    const reply = await signIn({ ...keys, deviceSecret: newGuestKeys().deviceSecret });
    expect(reply).toMatchObject({ status: 401, body: { error: 'GUEST_SECRET_MISMATCH' } });
  });

  test('after deletion, the same device gets a new guest', async () => {
    const guest = await table.guest();
    await guest.call('DELETE', '/v1/me');
    expect((await guest.call('GET', '/v1/me')).body.error).toBe('USER_NOT_FOUND');
    expect((await signIn(guest.keys)).body.created).toBe(true);
  });

  test.each([
    ['an empty body', {}],
    ['an invalid device id', { ...newGuestKeys(), deviceId: 'phone-1' }],
    ['a short secret', { ...newGuestKeys(), deviceSecret: 'abc' }],
    ['invalid JSON', '{"deviceId":'],
  ])('rejects %s', async (_, body) => {
    const reply = await table.call('POST', '/v1/auth/guest', { body });
    expect(reply).toMatchObject({ status: 400, body: { error: 'BAD_BODY' } });
  });
});

describe('access tokens', () => {
  const ask = (token?: string) => table.call('GET', '/v1/me', { token });

  test('a missing, changed or foreign token is rejected', async () => {
    const { token } = await table.guest();
    const [head, claims, signature] = token.split('.');
    const other = Buffer.from(JSON.stringify({ sub: 'someone', exp: 9e9, iat: 0 }));
    expect((await ask()).body.error).toBe('AUTH_REQUIRED');
    for (const bad of [
      `${head}.${other.toString('base64url')}.${signature}`,
      `${head}.${claims}.`,
      'a.b.c',
    ]) {
      expect(await ask(bad)).toMatchObject({
        status: 401,
        body: { error: 'INVALID_ACCESS_TOKEN' },
      });
    }
  });
});

describe('test controls', () => {
  test('the next request can fail, renew its token or lose its response, and later ones succeed', async () => {
    const guest = await table.guest();
    const trouble = (body: object) => table.call('POST', '/dev/faults', { body });
    const me = () => guest.call('GET', '/v1/me');

    await trouble({ path: '/v1/me', status: 503, body: { error: 'TIRED' } });
    expect(await me()).toMatchObject({ status: 503, body: { error: 'TIRED' } });

    await trouble({ path: '/v1/me', renewToken: 'good' });
    const renewed = (await me()).headers.get('x-access-token') ?? '';
    expect(renewed).not.toBe(guest.token);
    expect((await table.call('GET', '/v1/me', { token: renewed })).status).toBe(200);

    await trouble({ path: '/v1/*', drop: 'after' });
    await expect(me()).rejects.toThrow();
    expect((await me()).status).toBe(200);
  });

  test('the request log contains no secrets', async () => {
    const guest = await table.guest();
    await guest.call('GET', '/v1/me');
    const log = JSON.stringify((await table.call('GET', '/dev/requests')).body);
    expect(log).toContain(guest.keys.deviceId);
    expect(log).not.toContain(guest.keys.deviceSecret);
    expect(log).not.toContain(guest.token);
  });

  test('pages of other sites cannot use them', async () => {
    const reply = await table.call('GET', '/dev/players', {
      headers: { origin: 'https://example.com' },
    });
    expect(reply.status).toBe(404);
  });
});
