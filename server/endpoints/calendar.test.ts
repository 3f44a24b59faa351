import { randomUUID } from 'node:crypto';
import { type Guest, idToken, startTestServer, type TestServer } from '../testing/testServer.ts';

const moscow = { lat: 55.7558, lng: 37.6173 };
const beach = { lat: 50.7252, lng: -2.9366 };
const zone = { 'x-timezone': 'Europe/Moscow' };

let table: TestServer;
let player: Guest['call'];
beforeEach(async () => {
  table = await startTestServer();
  const { body } = await table.call('POST', '/v1/auth/google', {
    body: { idToken: idToken('ann') },
  });
  player = (method, path, requestBody) =>
    table.call(method, path, { token: body.accessToken, body: requestBody, headers: zone });
});
afterEach(() => table.close());

const control = (path: string, body: object) => table.call('POST', `/dev/${path}`, { body });
const clockTo = async (iso: string) => {
  const { now } = (await table.call('GET', '/dev/world')).body;
  await control('clock', { hours: (Date.parse(iso) - Date.parse(now)) / 3_600_000 });
};
const dayMs = 24 * 3_600_000;

const look = async (at: typeof moscow) =>
  (await player('GET', `/v1/map-points?lat=${at.lat}&lng=${at.lng}`)).body;
type Point = { id: string; lat: number; lng: number };
async function scan({ id: mapPointId, lat, lng }: Point) {
  await control('player', { forgetPace: true });
  const request = { mapPointId, lat, lng, idempotencyKey: randomUUID() };
  return (await player('POST', '/v1/scan', request)).body;
}
const scanNext = async () => scan((await look(moscow)).nearestUnread.point);

test('a gift names the month of its find in the time zone of the player, as the poster does', async () => {
  // In Moscow, the next month has already begun.
  const now = new Date();
  const lastEvening = Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 2, 0, 21, 30);
  await clockTo(new Date(lastEvening).toISOString());
  const month = new Date(lastEvening + dayMs).toISOString().slice(0, 7);
  const wish = { taxonId: 'ginkgo', whole: true, kind: 'INFERRED' };
  await control('next-find', wish);
  await scanNext();
  await control('next-find', wish);
  const { card } = await scanNext();
  const share = { source: 'card', cardId: card.id, locale: 'en' };
  expect((await player('POST', '/v1/share/draft', share)).body).toMatchObject({ month });
  const { samples } = (await player('GET', `/v1/me/gifts/stacks/${card.id}`)).body;
  expect(samples).toMatchObject([{ month }]);
  const { sampleId } = samples[0];
  const { gift } = (await player('POST', '/v1/me/gifts', { sampleId })).body;
  const friend = await table.guest();
  const opened = await friend.call('POST', `/v1/gifts/${gift.code}/open`, {});
  expect(opened.body.origin).toMatchObject({ month });
});

test('a night under a full moon counts once, also across midnight', async () => {
  await control('weather', { condition: 'CLEAR', temperatureC: -5 });
  const newMoon = Date.UTC(2000, 0, 6, 18, 14);
  const moonMs = 29.530588 * dayMs;
  const moons = Math.ceil((Date.now() + dayMs - newMoon) / moonMs) + 0.5;
  const fullMoonDay = new Date(newMoon + moons * moonMs).toISOString().slice(0, 10);
  for (const time of ['20:30', '21:30']) {
    await clockTo(`${fullMoonDay}T${time}:00Z`);
    await scanNext();
  }
  const { badges } = (await player('GET', '/v1/badges')).body;
  expect(badges).toContainEqual(expect.objectContaining({ key: 'fullMoon', progress: 1 }));
});

test('low tide opens a completed point by the sea for one more scan', async () => {
  const shore = (await look(beach)).items.find(
    ({ reading }: { reading: { tidal: boolean; state: string } }) =>
      reading.tidal && reading.state !== 'COMPLETED',
  );
  let answer = await scan(shore);
  while (answer.reading.state !== 'COMPLETED') answer = await scan(shore);
  for (const metres of [100, 200, 0, 0]) {
    await control('clock', { hours: 0.05 });
    await look({ lat: shore.lat + metres / 111_320, lng: shore.lng });
  }
  const pointNow = async () => (await look(shore)).items.find(({ id }: Point) => id === shore.id);
  const tideNow = async () => (await pointNow()).preview.lowTide;
  do await control('clock', { hours: 0.5 });
  while (!(await tideNow()).openNow || !(await tideNow()).readingPending);
  const { coverageShare } = (await pointNow()).refresh;
  expect(coverageShare).toBeGreaterThan(0);
  await control('player', { walkTask: 'weather' });
  answer = await scan(shore);
  expect(['card', 'sample']).toContain(answer.status);
  // This is no revival: the walk towards the next one still counts, a task for the weather does not.
  expect((await pointNow()).refresh).toMatchObject({ available: false, coverageShare });
  expect(answer.walkTask.advanced).toBe(false);
  // The app then offers a reminder of the next low tide.
  expect(answer.reading.lowTide).toMatchObject({ openNow: true, readingPending: false });
  expect((await scan(shore)).status).toBe('site_read');
});

test("the wave of another player's search has the same clock as the responses", async () => {
  await control('clock', { hours: 24 });
  // The server keeps a wave for five seconds. On a busy machine, the requests may take longer.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const other = await table.guest();
  await other.call('POST', '/v1/map/terrain-scan', moscow);
  const path = `/v1/map-points?lat=${moscow.lat}&lng=${moscow.lng}`;
  const { body, headers } = await player('GET', path);
  clock.mockRestore();
  const ageMs = Date.parse(headers.get('date')!) - Date.parse(body.terrainPulses[0].scannedAt);
  expect(Math.abs(ageMs)).toBeLessThan(60_000);
});
