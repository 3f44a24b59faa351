import { type Guest, startTestServer, type TestServer } from '../testing/testServer.ts';
import { genera } from '../world/genera.ts';

const home = { lat: 55.7558, lng: 37.6173 };
let table: TestServer;
beforeEach(async () => {
  table = await startTestServer();
});
afterEach(() => table.close());

type Place = typeof home;
const around = async (player: Guest, { lat, lng }: Place) =>
  (await player.call('GET', `/v1/map-points?lat=${lat}&lng=${lng}`)).body;

test('the wave of a terrain search shows only the district, not the exact position', async () => {
  // Requests from several sides must not reveal the distance.
  const sides = [0, 0.038, 0.041, 0.044, 0.047, 0.05].map((north) => 55.76 + north);
  // A wave is visible for five seconds. On a busy machine, the requests may take longer.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const seen = [];
  for (const aside of [-0.004, 0.004]) {
    const [searcher, watcher] = [await table.guest(), await table.guest()];
    const place = { lat: 55.76 + aside, lng: 37.62 + aside };
    await searcher.call('POST', '/v1/map/terrain-scan', place);
    const told = [];
    for (const lat of sides) {
      const { terrainPulses } = await around(watcher, { lat, lng: 37.62 });
      told.push(terrainPulses.map(({ lat, lng }: Place) => [lat, lng]));
    }
    seen.push(told);
    await searcher.call('DELETE', '/v1/me');
  }
  clock.mockRestore();
  expect(seen[0]).toEqual(seen[1]);
  expect(seen[0]).toContainEqual([[55.76, 37.62]]);
});

test("other players' scans of a point count on the next day, the player's own and the very first at once", async () => {
  const [player, watcher] = [await table.guest(), await table.guest()];
  const { items } = await around(player, home);
  const isOpen = ({ paleo, traces }: (typeof items)[0]) =>
    paleo.hasSomeoneToFind && traces.count < 40;
  const known = items.find((point: (typeof items)[0]) => isOpen(point) && point.traces.count > 0);
  const untouched = items.find((point: (typeof items)[0]) => point.traces.count === 0);
  let scans = 0;
  const scan = async ({ id: mapPointId, lat, lng }: typeof known) => {
    const request = { mapPointId, lat, lng, idempotencyKey: `scan-number-${scans++}` };
    expect((await player.call('POST', '/v1/scan', request)).status).toBe(200);
  };
  const countFor = async (who: Guest, { id }: typeof known) =>
    (await around(who, home)).items.find((point: typeof known) => point.id === id).traces.count;

  await scan(known);
  await scan(untouched);
  await scan(untouched);
  const { count } = known.traces;
  expect([await countFor(player, known), await countFor(watcher, known)]).toEqual([
    count + 1,
    count,
  ]);
  expect([await countFor(player, untouched), await countFor(watcher, untouched)]).toEqual([2, 1]);
  await table.call('POST', '/dev/clock', { body: { hours: 24 } });
  expect(await countFor(watcher, known)).toBe(count + 1);
  expect(await countFor(watcher, untouched)).toBe(2);
  await player.call('DELETE', '/v1/me');
  expect(await countFor(watcher, known)).toBe(count + 1);
});

test('only new players on the same machine get a rough position of other players', async () => {
  const [player, newcomer] = [await table.guest(), await table.guest()];
  await around(player, home);
  const elsewhere = { origin: 'https://elsewhere.example' };
  const hint = async (headers = {}) =>
    (await newcomer.call('GET', '/v1/geo/hint', undefined, headers)).body;
  expect(await hint(elsewhere)).toEqual({});
  expect(await hint()).toEqual({ lat: 55.76, lng: 37.62 });
});

test('the points where to look for a creature are all on the map', async () => {
  const player = await table.guest();
  const { items } = await around(player, { lat: 51.5074, lng: -0.1278 });
  const onMap = new Set(items.map(({ id }: { id: string }) => id));
  let found = 0;
  for (const { id: taxonId } of genera) {
    const { points } = (await player.call('GET', `/v1/where-to-look?taxonId=${taxonId}`)).body;
    found += points.length;
    expect(points.filter(({ id }: { id: string }) => !onMap.has(id))).toEqual([]);
  }
  expect(found).toBeGreaterThan(0);
});
