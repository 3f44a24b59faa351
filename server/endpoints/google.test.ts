import { idToken, startTestServer, type TestServer } from '../testing/testServer.ts';

let table: TestServer;
beforeAll(async () => {
  table = await startTestServer();
});
afterAll(() => table.close());

const here = { lat: 51.5, lng: -0.12 };
let scans = 0;
const firstScan = () => ({ ...here, idempotencyKey: `scan-google-${scans++}` });

describe('signing in with Google', () => {
  test('turns a guest into an account that keeps everything', async () => {
    const guest = await table.guest();
    const found = (await guest.call('POST', '/v1/scan', firstScan())).body.card;
    const link = await guest.call('POST', '/v1/auth/google/link', { idToken: idToken('mary') });
    expect(link.body).toMatchObject({ merged: null, looksGained: [{ id: 'pathfinder' }] });
    const token = link.body.accessToken;
    const me = (await table.call('GET', '/v1/me', { token })).body;
    expect(me.user).toMatchObject({ guest: false, email: 'mary@example.com' });
    expect((await table.call('GET', `/v1/cards/${found.id}`, { token })).status).toBe(200);

    const again = await table.call('POST', '/v1/auth/google/link', {
      token,
      body: { idToken: idToken('mary') },
    });
    expect(again).toMatchObject({ status: 409, body: { error: 'ALREADY_LINKED' } });
    const keys = await table.call('POST', '/v1/auth/guest', { body: guest.keys });
    expect(keys.body.created).toBe(true);
  });

  test('merges a guest into an existing account', async () => {
    const signIn = { body: { idToken: idToken('ivan') } };
    const first = await table.call('POST', '/v1/auth/google', signIn);
    const accountToken = first.body.accessToken;
    await table.call('POST', '/v1/scan', { token: accountToken, body: firstScan() });
    const xpOf = async (token: string) =>
      (await table.call('GET', '/v1/me', { token })).body.scanner.totalXp;
    const guest = await table.guest();
    await guest.call('POST', '/v1/scan', firstScan());
    const together = (await xpOf(accountToken)) + (await xpOf(guest.token));

    const link = await guest.call('POST', '/v1/auth/google/link', signIn.body);
    expect(link.body.merged.creatures).toBeGreaterThan(0);
    expect(await xpOf(link.body.accessToken)).toBe(together);
    expect((await guest.call('GET', '/v1/me')).body.error).toBe('USER_NOT_FOUND');
  });

  test('returns the lost results of a guest after the merge, without another scan or stone', async () => {
    const body = { idToken: idToken('olga') };
    await table.call('POST', '/v1/auth/google', { body });
    const guest = await table.guest();
    const scan = firstScan();
    await guest.call('POST', '/v1/scan', scan);
    const playerId = (await guest.call('GET', '/v1/me')).body.user.id;
    await table.call('POST', '/dev/player', { body: { playerId, stones: ['home'] } });
    const [stone] = (await guest.call('GET', '/v1/me/pouch')).body.stones;
    const open = `/v1/me/pouch/stones/${stone.id}/open`;
    await guest.call('POST', open);

    const token = (await guest.call('POST', '/v1/auth/google/link', body)).body.accessToken;
    const replies = [
      await table.call('POST', '/v1/scan', { token, body: scan }),
      await table.call('POST', open, { token }),
    ];
    expect(replies.map((reply) => reply.body.replayed)).toEqual([true, true]);
  });

  test.each([
    ['another issuer without a signature', idToken('eve', { iss: 'https://accounts.google.com' })],
    ['no subject', idToken('')],
    ['no token at all', `${'a'.repeat(30)}.${'b'.repeat(30)}.c`],
  ])('rejects %s', async (_, token) => {
    const reply = await table.call('POST', '/v1/auth/google', { body: { idToken: token } });
    expect(reply).toMatchObject({ status: 401, body: { error: 'GOOGLE_TOKEN_INVALID' } });
  });

  test('accepts the built-in test accounts only from the same machine', async () => {
    const signIn = { body: { idToken: idToken('mary') } };
    const headers = { origin: 'http://192.168.1.7:8080' };
    const reply = await table.call('POST', '/v1/auth/google', { ...signIn, headers });
    expect(reply).toMatchObject({ status: 401, body: { error: 'GOOGLE_TOKEN_INVALID' } });
  });

  test('does not accept the built-in test accounts outside development', async () => {
    const plain = await startTestServer({ dev: false });
    const body = { idToken: idToken('mary') };
    const reply = await plain.call('POST', '/v1/auth/google', { body });
    expect(reply.status).toBe(401);
    await plain.close();
  });
});
