import { mkdtempSync, readdirSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { idToken, setTable } from '../testing/play.ts';

const home = { lat: 51.5072, lng: -0.1276 };

test('a player who goes leaves nothing in the data folder that names them', async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'farewell-'));
  const table = await setTable({ dataDir });
  const sub = 'somebody-called-wilhelmina';
  const { body } = await table.call('POST', '/v1/auth/google', { body: { idToken: idToken(sub) } });
  const call = (method: string, path: string, request?: unknown) =>
    table.call(method, path, { token: body.accessToken, body: request });
  const { id, gameName } = (await call('GET', '/v1/me')).body.user;
  await call('POST', '/v1/scan', { ...home, idempotencyKey: 'first' });
  const { items } = (await call('GET', `/v1/map-points?lat=${home.lat}&lng=${home.lng}`)).body;
  for (const { id: mapPointId, lat, lng } of items.slice(0, 3)) {
    await call('POST', '/v1/scan', { mapPointId, lat, lng, idempotencyKey: mapPointId });
  }

  const traces = [id, sub, gameName.noun, String(home.lat)];
  const kept = () => {
    const files = readdirSync(dataDir).map((file) => readFileSync(join(dataDir, file), 'latin1'));
    return traces.filter((trace) => files.some((text) => text.includes(trace)));
  };
  expect(kept()).toEqual(traces);
  expect((await call('DELETE', '/v1/me')).status).toBe(200);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(kept()).toEqual([]);
  await table.close();
});
