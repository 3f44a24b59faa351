import { type CallName, calls } from '../../src/contract/calls.ts';
import { idToken, startTestServer, type TestServer } from '../testing/testServer.ts';

let table: TestServer;
beforeAll(async () => {
  table = await startTestServer();
});
afterAll(() => table.close());

const home = { lat: 50.7252, lng: -2.9366 };
const here = `?lat=${home.lat}&lng=${home.lng}`;

/** The test server checks every response against the app's schemas: see `assertAppCanRead`. */
test('the app can read all responses for a player', async () => {
  const account = { idToken: idToken('reader') };
  const signedIn = (await table.call('POST', '/v1/auth/google', { body: account })).body;
  const ask = (method: string, path: string, body?: object) =>
    table.call(method, path, { token: signedIn.accessToken, body });
  const get = async (path: string) => (await ask('GET', path)).body;
  const scan = { ...home, idempotencyKey: 'first-scan' };
  const { card } = (await ask('POST', '/v1/scan', scan)).body;
  const { taxonId } = (await get('/v1/collection')).albums.current.volumes[0].cells[0];
  const queries: { [Name in CallName]?: string } = {
    'GET /v1/map-points': here,
    'GET /v1/place-here': here,
    'GET /v1/scan/preview': here,
    'GET /v1/where-to-look': `?taxonId=${encodeURIComponent(taxonId)}`,
    'GET /v1/map/foot-route': `?fromLat=${home.lat}&fromLng=${home.lng}&toLat=50.73&toLng=-2.93`,
  };
  const reads = (Object.keys(calls) as CallName[]).filter(
    (name) => name.startsWith('GET ') && !/:(?!cardId)/.test(name),
  );
  const { adj, noun } = (await get('/v1/me/game-name/options')).options[0];
  const changes: [CallName, object?][] = [
    ['PUT /v1/me/where-to-look/target', { taxonId }],
    ['DELETE /v1/me/where-to-look/target'],
    ['POST /v1/me/game-name', { adj, noun }],
    ['POST /v1/looks/wear', { lookId: signedIn.looksGained[0].id }],
    ['POST /v1/me/starter-kit/screen-seen', {}],
  ];
  const refused = [];
  for (const [name, body] of [...reads.map((name) => [name] as const), ...changes]) {
    const [method = '', path = ''] = name.split(' ');
    const address = path.replace(':cardId', encodeURIComponent(card.id));
    const reply = await ask(method, address + (queries[name] ?? ''), body);
    if (reply.status !== 200) refused.push([name, reply.body]);
  }
  expect(refused).toEqual([]);
});
