import type { MapPoint } from '../../src/contract/mapPoints.ts';
import { type Guest, startTestServer, type TestServer } from '../testing/testServer.ts';

const home = { lat: 50.7252, lng: -2.9366 };

let table: TestServer;
let ada: Guest;
let near: MapPoint;
beforeAll(async () => {
  table = await startTestServer();
  ada = await table.guest();
  const { body } = await ada.call('GET', `/v1/map-points?lat=${home.lat}&lng=${home.lng}`);
  near = body.items[0];
});
afterAll(() => table.close());

const scanOf = ({ id, lat, lng }: MapPoint, idempotencyKey: string) => ({
  mapPointId: id,
  lat,
  lng,
  idempotencyKey,
});

test('a point must exist and be within range', async () => {
  const far = { ...scanOf(near, 'too-far-away'), lat: near.lat + 0.01 };
  expect(await ada.call('POST', '/v1/scan', far)).toMatchObject({
    status: 422,
    body: {
      error: 'OUT_OF_RANGE',
      distanceMeters: expect.any(Number),
      radiusMeters: near.radiusMeters,
    },
  });
  const unknown = { ...scanOf(near, 'no-such-point'), mapPointId: 'nowhere' };
  expect((await ada.call('POST', '/v1/scan', unknown)).body.error).toBe('MAP_POINT_NOT_FOUND');
});

test.each([
  ['no idempotency key', { lat: 1, lng: 2 }],
  ['an invalid position', { lat: 91, lng: 2, idempotencyKey: 'bad-place' }],
  ['an additional field', { ...home, idempotencyKey: 'cheating', distanceMeters: 0 }],
])('a scan with %s is rejected', async (_, body) => {
  const reply = await ada.call('POST', '/v1/scan', body);
  expect(reply).toMatchObject({ status: 400, body: { error: 'BAD_BODY' } });
});

test('a repeated scan returns the same response and counts once, and its key works for no other scan', async () => {
  const scan = scanOf(near, 'the-only-scan');
  const first = await ada.call('POST', '/v1/scan', scan);
  const again = await ada.call('POST', '/v1/scan', scan);
  expect(again.body).toEqual({ ...first.body, replayed: true });
  const { body: me } = await ada.call('GET', '/v1/me');
  expect(me.scanner.totalXp).toBe(first.body.scanner.totalXp);

  const other = { ...scan, lng: scan.lng + 0.0001 };
  expect(await ada.call('POST', '/v1/scan', other)).toMatchObject({
    status: 409,
    body: { error: 'IDEMPOTENCY_KEY_REUSED' },
  });
});

test('players share the world, but not their finds', async () => {
  const boris = await table.guest();
  const scan = await ada.call('POST', '/v1/scan', scanOf(near, 'the-only-scan'));
  const cardId = scan.body.card?.id ?? scan.body.stratumCard?.id;
  expect((await ada.call('GET', `/v1/cards/${cardId}`)).status).toBe(200);
  expect(await boris.call('GET', `/v1/cards/${cardId}`)).toMatchObject({
    status: 404,
    body: { error: 'CARD_NOT_FOUND' },
  });

  const path = `/v1/map-points?lat=${home.lat}&lng=${home.lng}`;
  const { body } = await boris.call('GET', path);
  const same = body.items.find((point: MapPoint) => point.id === near.id);
  expect(same).toMatchObject({ reading: { scanCount: 0 }, firstFinder: { state: 'other' } });
  expect((await boris.call('GET', '/v1/me')).body.scanner.totalXp).toBe(0);
  // Idempotency keys are separate for each player.
  const own = await boris.call('POST', '/v1/scan', scanOf(near, 'the-only-scan'));
  expect(own.body).toMatchObject({ replayed: false });
});
