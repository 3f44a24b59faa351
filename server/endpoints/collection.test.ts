import type { Card } from '../../src/contract/card.ts';
import type { MapPoint } from '../../src/contract/mapPoints.ts';
import { type Guest, startTestServer, type TestServer } from '../testing/testServer.ts';

/** Here, the nearest points are on the same rock as the first scan. */
const home = { lat: 50.7252, lng: -2.9366 };

let table: TestServer;
let player: Guest;
beforeAll(async () => {
  table = await startTestServer();
});
beforeEach(async () => {
  player = await table.guest();
  await player.call('POST', '/v1/scan', { ...home, idempotencyKey: 'first-scan' });
});
afterAll(() => table.close());

const control = async (path: string, body: object) =>
  (await table.call('POST', `/dev/${path}`, { body })).body;
const get = async (path: string) => (await player.call('GET', path)).body;

async function scanNext() {
  const { point } = (await get(`/v1/map-points?lat=${home.lat}&lng=${home.lng}`)).nearestUnread;
  const { id: mapPointId, lat, lng } = point;
  const scan = { mapPointId, lat, lng, idempotencyKey: `scan-of-${mapPointId}` };
  return (await player.call('POST', '/v1/scan', scan)).body;
}

test('the last cell closes a volume and unlocks the next', async () => {
  const { missing } = await control('player', { albumLacksOne: true });
  await control('next-find', { taxonId: missing, whole: true });
  const { album } = await scanNext();
  expect(album).toMatchObject({ closedNow: true, next: { kind: 'nextVolume', volume: 2 } });
  const { current } = (await get('/v1/collection')).albums;
  expect(current).toMatchObject({
    currentVolume: 2,
    volumes: [{ closed: true }, { locked: false }],
  });
});

/** Places whose layers change often, or contain many rare creatures. */
test.each([
  [55.787, 37.644],
  [51.538, -0.101],
  [52.582, 13.454],
])('the first volume is full within 20 scans at %d, %d', async (lat, lng) => {
  let at = { lat, lng };
  for (let scans = 2; ; scans++) {
    const { point } = (await get(`/v1/map-points?lat=${at.lat}&lng=${at.lng}`)).nearestUnread;
    at = { lat: point.lat, lng: point.lng };
    await control('player', { forgetPace: true, guestDemoEnded: false });
    const scan = { ...at, mapPointId: point.id, idempotencyKey: `towards-volume-${scans}` };
    const { album } = (await player.call('POST', '/v1/scan', scan)).body;
    if (album?.closedNow) break;
    expect(scans).toBeLessThan(20);
  }
});

test('the summary of a walk shows the volume that it filled, and each place once', async () => {
  const { missing } = await control('player', { albumLacksOne: true, kitLacks: 'openAlbum' });
  await control('next-find', { taxonId: missing, whole: true });
  await scanNext();
  await player.call('POST', '/v1/me/starter-kit/events', { event: 'albumOpened' });
  await control('player', { walkEnded: true });
  const { summary } = await get('/v1/walks/summary');
  const [filled] = summary.albums;
  expect(filled).toMatchObject({ volume: 1, x: filled.y, missingAfter: 0 });
  expect(summary.starterKit).toMatchObject({ status: 'closed' });
  expect(summary.path.points.length).toBeLessThanOrEqual(2);
});

test('a test can create a walk with everything in its summary, or with only a route', async () => {
  await scanNext();
  await control('player', { walkBrought: 'everything' });
  const { summary } = await get('/v1/walks/summary');
  expect(summary.newCards).toHaveLength(5);
  expect(summary.path.points).toHaveLength(8);
  const rows = ['xp', 'starterKit', 'walkTask', 'broughtHome', 'nextGoal'];
  expect(rows.filter((row) => !summary[row])).toEqual([]);
  expect(summary.albums.length).toBeGreaterThan(0);

  await control('player', { walkBrought: 'route' });
  const { summary: bare } = await get('/v1/walks/summary');
  expect(rows.filter((row) => bare[row])).toEqual([]);
  expect([bare.id === summary.id, bare.path.points.length]).toEqual([false, 8]);
});

test('a test can prepare stones and samples, and set the content of the next stone', async () => {
  await control('player', { stones: ['home', 'walk', 'noRock'], study: 'second' });
  await control('next-stone', { id: 'jet' });
  const { stones, samples, readyCount } = await get('/v1/me/pouch');
  expect([stones.length, readyCount, samples[0].giftWaiting]).toEqual([3, 3, 0]);
  const opened = await player.call('POST', `/v1/me/pouch/stones/${stones[2].id}/open`);
  expect(opened.body.result).toMatchObject({ kind: 'mineral', mineral: { id: 'jet' } });
  const path = `/v1/me/pouch/samples/${samples[0].cardId}/study`;
  const studied = (await player.call('POST', path, { targetStep: 2 })).body;
  expect(studied).toMatchObject({ step: 2, fact: { type: 'ecology' }, replayed: false });
  // The response was lost, and the guest's trial has ended. The repeated request returns the same,
  // and spends and gives nothing.
  await control('player', { guestDemoEnded: true });
  const again = (await player.call('POST', path, { targetStep: 2 })).body;
  expect(again).toEqual({ ...studied, replayed: true });
});

test('a creature that lacks one part is completed overnight, and reported until the player has seen it', async () => {
  const wish = () => control('next-find', { taxonId: 'velociraptor' });
  await wish();
  let { assembly, site } = await scanNext();
  for (let i = 2; assembly.partsResolved < assembly.partsRequired - 1; i++) {
    const { mapPointId, lat, lng } = site;
    const scan = { mapPointId, lat, lng, idempotencyKey: `scan-part-${i}` };
    ({ assembly } = (await player.call('POST', '/v1/scan', scan)).body);
  }
  expect((await get('/v1/me')).autoAssembled.cardIds).toEqual([]);
  await control('clock', { hours: 24 });
  const { cardIds } = (await get('/v1/me')).autoAssembled;
  const card: Card = await get(`/v1/cards/${cardIds[0]}`);
  expect(card).toMatchObject({ cardKey: 'velociraptor', copies: 1 });
  expect(card.parts).toHaveLength(assembly.partsRequired);
  await player.call('POST', '/v1/me/auto-assembled/seen', { cardIds });
  expect((await get('/v1/me')).autoAssembled.cardIds).toEqual([]);
});

test('a last part that completes a volume is not found overnight, but with the next scan', async () => {
  const { key, intervalKey } = (await get('/v1/me')).album;
  const isSea = (environment = '') => /MARINE|REEF/.test(environment);
  const around = async (): Promise<MapPoint[]> =>
    (await get(`/v1/map-points?lat=${home.lat}&lng=${home.lng}`)).items.filter(
      ({ paleo, reading }: MapPoint) =>
        paleo !== null &&
        paleo.epochName === intervalKey &&
        isSea(paleo.environment ?? '') &&
        reading?.state === 'NOT_STARTED',
    );
  const points = await around();
  const scan = async ({ id: mapPointId, lat, lng }: MapPoint) => {
    const request = { mapPointId, lat, lng, idempotencyKey: `scan-of-${mapPointId}` };
    return (await player.call('POST', '/v1/scan', request)).body;
  };
  /** Common creatures come first, and would fill the first volume. */
  const findMissing = async () => {
    await control('player', { forgetPace: true, guestDemoEnded: false });
    const { missing } = await control('player', { albumLacksOne: true });
    await control('next-find', { taxonId: missing });
    const found = await scan(points.shift()!);
    return { ...found, missing };
  };
  let found = await findMissing();
  while (found.card) found = await findMissing();
  while (found.assembly.partsResolved < found.assembly.partsRequired - 1) {
    found = await findMissing();
  }
  await control('clock', { hours: 24 });
  expect((await get('/v1/me')).autoAssembled.cardIds).toEqual([]);

  const [next] = await around();
  const { card, album } = await scan(next!);
  expect([card.cardKey, album.key, album.closedNow]).toEqual([found.missing, key, true]);
});

test.each(['link', 'friend', 'trade'] as const)(
  'a creature received by %s is no longer a goal, and begins its album',
  async (way) => {
    // It belongs to the second volume of an album that the player has not begun.
    const taxonId = 'smilodon';
    await player.call('PUT', '/v1/me/where-to-look/target', { taxonId });
    expect((await get('/v1/me/where-to-look/target')).target).toMatchObject({ taxonId });
    const { code, giftId } = await control('player', { present: { way, taxonId } });
    if (way !== 'trade') {
      const path = code ? `/v1/gifts/${code}/open` : `/v1/me/gifts/in/${giftId}/open`;
      expect((await player.call('POST', path, {})).status).toBe(200);
    }
    expect((await get('/v1/me/where-to-look/target')).target?.taxonId).not.toBe(taxonId);
    expect((await get('/v1/collection')).albums.others).toMatchObject([{ currentVolume: 1, x: 0 }]);
  },
);

test('creatures found before albums existed are listed separately', async () => {
  await control('player', { earlyFinds: true });
  const { albums } = await get('/v1/collection');
  expect(albums).toMatchObject({ current: null, others: [], earlyFinds: { count: 1 } });
  await control('albums', { offered: false });
  expect((await get('/v1/collection')).albums).toBeUndefined();
  expect((await get('/v1/me')).album).toBeNull();
  await control('albums', { offered: true });
});

test('a test can create a complete collection, with all data of its places and cards', async () => {
  await get(`/v1/map-points?lat=${home.lat}&lng=${home.lng}`);
  await control('player', { everyCreature: true, places: 500 });
  const { tracks } = await get('/v1/collection?limit=1000');
  const [species, , places] = tracks;
  expect([species.items.length > 150, places.items.length, places.hasMore]).toEqual([
    true,
    500,
    false,
  ]);
  const told = places.items.filter(({ place }: Card) => place?.paleo && place.environment);
  expect(told.length).toBeGreaterThan(300);
  const fresh = species.items.filter(({ detail }: Card) => detail === 'IN_PROGRESS');
  expect(fresh.length).toBeGreaterThan(10);
  await control('clock', { hours: 1 });
  expect((await get(`/v1/cards/${fresh[0].id}`)).detail).toBe('READY');
});
