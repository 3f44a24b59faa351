import { jpeg } from '../testing/jpeg.ts';
import { type Guest, startTestServer, type TestServer } from '../testing/testServer.ts';

const home = { lat: 55.7558, lng: 37.6173 };
let table: TestServer;
let player: Guest;
beforeAll(async () => {
  table = await startTestServer();
});
beforeEach(async () => {
  player = await table.guest();
});
afterAll(() => table.close());

const control = (path: string, body: object) => table.call('POST', `/dev/${path}`, { body });
const post = async (path: string, body: object, as = player) => {
  const { status, body: answer } = await as.call('POST', path, body);
  return { status, ...answer };
};

let scans = 0;
async function scanNext(wish: object) {
  const { body } = await player.call('GET', `/v1/map-points?lat=${home.lat}&lng=${home.lng}`);
  const { id: mapPointId, lat, lng } = body.nearestUnread.point;
  await control('player', { forgetPace: true });
  await control('next-find', { kind: 'CONFIRMED', finish: 'COMMON', ...wish });
  const scan = { mapPointId, lat, lng, idempotencyKey: `to-share-${scans++}` };
  return (await player.call('POST', '/v1/scan', scan)).body;
}
const find = async (wish: object = {}): Promise<string> =>
  (await scanNext({ taxonId: 'iguanodon', ...wish })).card.id;

const draftOf = (cardId: string, locale = 'en', source = 'scan') =>
  post('/v1/share/draft', { source, cardId, locale });

async function upload(cardId: string, changes: object = {}, as = player) {
  const { variantKey } = await draftOf(cardId);
  const body = { source: 'scan', cardId, locale: 'en', variantKey, image: jpeg(), ...changes };
  return post('/v1/share', body, as);
}

test('the same poster keeps its link, and a better or Russian one gets a new link', async () => {
  const cardId = await find();
  expect(await draftOf(cardId)).toMatchObject({
    existing: null,
    phrase: { case: 'find.env', params: { name: 'Iguanodon', ageMa: expect.any(Number) } },
    card: { id: cardId },
    month: expect.stringMatching(/^\d{4}-\d\d$/),
    ribbon: null,
    domain: null,
  });
  const { link } = await upload(cardId);
  expect(await upload(cardId)).toMatchObject({ status: 200, link });
  expect((await draftOf(cardId, 'en', 'card')).existing).toEqual({ link });
  expect(await draftOf(cardId, 'ru')).toMatchObject({
    existing: null,
    phrase: { params: { name: 'Игуанодон' } },
  });

  const page = await fetch(link);
  expect(page.headers.get('content-type')).toContain('text/html');
  const [, picture = ''] = (await page.text()).match(/<img src="([^"]+)"/) ?? [];
  const shown = Buffer.from(await (await fetch(picture)).arrayBuffer()).toString('base64');
  expect(shown).toBe(jpeg());

  expect(await find({ finish: 'RARE' })).toBe(cardId);
  expect((await draftOf(cardId)).existing).toBeNull();
  expect((await fetch(link)).status).toBe(200);
});

test.each([
  ['an image of another size', { image: jpeg(1080, 1080) }, 400],
  ['an image of another type', { image: Buffer.from('<svg/>').toString('base64') }, 400],
  ['a truncated image', { image: jpeg().slice(0, -8) }, 400],
  ['an image above 2 MB', { image: jpeg(1080, 1350, 2 * 1024 * 1024) }, 413],
  ['an outdated poster', { variantKey: 'older' }, 409],
])('%s is rejected, and nothing is stored', async (_, changes, status) => {
  const cardId = await find();
  expect((await upload(cardId, changes)).status).toBe(status);
  expect((await draftOf(cardId)).existing).toBeNull();
});

test.each([
  ['a real find', { kind: 'CONFIRMED' }, {}, 'find.env', null],
  ['a reconstruction', { kind: 'INFERRED' }, {}, 'recon.env', null],
  ['a gift', {}, { receivedBy: 'gift' }, 'gifted.age', { kind: 'gift', from: 'Amber Heron' }],
  ['a trade', {}, { receivedBy: 'trade' }, 'traded.age', { kind: 'trade', from: 'Amber Heron' }],
])('%s has its own phrase', async (_, wish, state, phrase, ribbon) => {
  const cardId = await find(wish);
  if (Object.keys(state).length > 0) await control('player', state);
  expect(await draftOf(cardId)).toMatchObject({ phrase: { case: phrase }, ribbon });
});

test('a rock, a full album and the first week have their own phrases', async () => {
  await find();
  const { body: collection } = await player.call('GET', '/v1/collection');
  const [rock] = collection.tracks[1].items;
  expect(await draftOf(rock.id, 'ru')).toMatchObject({
    phrase: { case: 'layer.age', params: { name: expect.stringMatching(/^[А-Я]/) } },
    card: { track: 'STRATUM' },
  });
  await control('player', { everyCreature: true, weekDays: 6 });
  const albumId = collection.albums.current.key;
  const album = { source: 'album', albumId, volume: 1, locale: 'en' };
  expect(await post('/v1/share/draft', album)).toMatchObject({
    phrase: { case: expect.stringMatching(/^album\.done/) },
    card: { track: 'SPECIES' },
  });
  await scanNext({ taxonId: 'iguanodon' });
  expect(await post('/v1/share/draft', { source: 'week', locale: 'en' })).toMatchObject({
    phrase: { case: 'week.oldest', params: { count: expect.any(Number) } },
  });
});

test("nobody can share another player's card, or something unfinished", async () => {
  const cardId = await find();
  const other = await table.guest();
  expect(await upload(cardId, {}, other)).toMatchObject({ status: 404, error: 'CARD_NOT_FOUND' });
  for (const share of [{ source: 'week' }, { source: 'album', albumId: 'none', volume: 1 }]) {
    expect((await post('/v1/share/draft', { ...share, locale: 'en' })).status).toBe(409);
  }
});
