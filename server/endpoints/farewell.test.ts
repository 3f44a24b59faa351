import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { idToken, startTestServer, type TestServer } from '../testing/testServer.ts';

const home = { lat: 51.5072, lng: -0.1276 };
const away = { lat: 48.8566, lng: 2.3522 };

let table: TestServer;
beforeEach(async () => {
  table = await startTestServer();
});
afterEach(() => table.close());

test('a deleted player leaves no identifying data in the data folder', async () => {
  const { dataDir } = table;
  const account = async (sub: string) => {
    const token = (await table.call('POST', '/v1/auth/google', { body: { idToken: idToken(sub) } }))
      .body.accessToken;
    const headers = { 'x-device-key': `phone-of-${sub}` };
    return async (method: string, path: string, body?: unknown) => {
      const reply = await table.call(method, path, { token, headers, body });
      expect(reply.status).toBe(200);
      return reply.body;
    };
  };
  const sub = 'somebody-called-wilhelmina';
  const [call, friend] = [await account(sub), await account('a-friend')];
  const { id } = (await call('GET', '/v1/me')).user;
  await call('POST', '/v1/me/game-name', { adj: 'amber', noun: 'heron' });
  await friend('POST', '/v1/me/game-name', { adj: 'calm', noun: 'otter' });

  // The friend accepts an invitation, and has a stored response that names the host.
  const { codeDisplay } = await call('GET', '/v1/me/invite');
  await friend('POST', '/v1/me/invite/redeem', { code: codeDisplay.replace('-', '') });
  await friend('POST', '/v1/scan', { ...away, idempotencyKey: 'of-a-friend' });

  await call('POST', '/v1/scan', { ...home, idempotencyKey: 'first-of-all' });
  const { items } = await call('GET', `/v1/map-points?lat=${home.lat}&lng=${home.lng}`);
  for (const { id: mapPointId, lat, lng } of items.slice(0, 3)) {
    await call('POST', '/v1/scan', { mapPointId, lat, lng, idempotencyKey: mapPointId });
  }
  await table.call('POST', '/dev/player', { body: { playerId: id, study: 'second' } });
  const { samples } = await call('GET', '/v1/me/pouch');
  const { cardId } = samples.find(({ count }: { count: number }) => count > 1);
  const [given, sent] = (await call('GET', `/v1/me/gifts/stacks/${cardId}`)).samples;
  const give = async ({ sampleId }: { sampleId: string }) =>
    (await call('POST', '/v1/me/gifts', { sampleId })).gift.code;
  await friend('POST', `/v1/gifts/${await give(given)}/open`, {});
  await give(sent);

  const own = [id, sub, 'heron', String(home.lat)];
  const kept = () => {
    const files = readdirSync(dataDir).map((file) => readFileSync(join(dataDir, file), 'latin1'));
    return [...own, 'Amber Heron'].filter((trace) => files.some((text) => text.includes(trace)));
  };
  expect(kept()).toEqual(expect.arrayContaining(own));
  await call('DELETE', '/v1/me');
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(kept()).toEqual([]);
});
