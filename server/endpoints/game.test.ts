import { type Guest, startTestServer, type TestServer } from '../testing/testServer.ts';

const home = { lat: 55.7558, lng: 37.6173 };
const sydney = { lat: -33.8688, lng: 151.2093 };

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
const get = async (path: string) => (await player.call('GET', path)).body;
const post = (path: string, body: object = {}) => player.call('POST', path, body);
const pointsAt = ({ lat, lng }: { lat: number; lng: number }) =>
  get(`/v1/map-points?lat=${lat}&lng=${lng}`);

let keys = 0;
type Place = { mapPointId: string; lat: number; lng: number };
const scanAt = async ({ mapPointId, lat, lng }: Place, headers = {}) => {
  const body = { mapPointId, lat, lng, idempotencyKey: `scan-number-${keys++}` };
  return (await player.call('POST', '/v1/scan', body, headers)).body;
};

/** Walks to the nearest point with something to find, and scans it. */
async function scanNext(at = home) {
  const { nearestUnread } = await pointsAt(at);
  await control('player', { forgetPace: true });
  return scanAt({ ...nearestUnread.point, mapPointId: nearestUnread.point.id });
}

test('the first scan needs no point; the second does', async () => {
  expect((await pointsAt(home)).firstScanHere).toBe(true);
  const first = await post('/v1/scan', { ...home, idempotencyKey: 'first-scan' });
  expect(first.body).toMatchObject({
    status: 'card',
    card: { isDuplicate: false, copies: 1 },
    badgeUp: expect.arrayContaining([{ key: 'firstCard', grade: 1 }]),
    starterKit: { doneNow: ['firstCard'] },
  });
  expect((await pointsAt(home)).firstScanHere).toBe(false);
  const second = await post('/v1/scan', { ...home, idempotencyKey: 'second-scan' });
  expect(second.body.error).toBe('MAP_POINT_REQUIRED');
});

test('a point is scanned until it is complete, rests, and revives', async () => {
  let answer = await scanNext();
  const { mapPointId } = answer.site;
  while (answer.reading.state !== 'COMPLETED') answer = await scanNext();
  expect(answer.site.mapPointId).toBe(mapPointId);
  const find = async () =>
    (await pointsAt(home)).items.find(({ id }: { id: string }) => id === mapPointId);
  const rested = await find();
  expect(rested).toMatchObject({ reading: { state: 'COMPLETED' }, refresh: { available: false } });
  const scan = { mapPointId, lat: rested.lat, lng: rested.lng };
  const again = await post('/v1/scan', { ...scan, idempotencyKey: 'read-again' });
  expect(again.body).toMatchObject({ status: 'site_read', scanner: null });

  await control('revive', { pointId: mapPointId, cause: 'frost' });
  expect((await find()).refresh).toMatchObject({ available: true, revivalReason: 'frost' });
  const revived = await post('/v1/scan', { ...scan, idempotencyKey: 'read-anew' });
  expect(['card', 'sample']).toContain(revived.body.status);
  expect((await find()).refresh.available).toBe(false);
});

test.each([
  ['a real find', { taxonId: 'iguanodon', kind: 'CONFIRMED' }, 'card'],
  ['a part of a rare creature', { taxonId: 'velociraptor' }, 'sample'],
  [
    'a rare creature, whole and shiny',
    { taxonId: 'velociraptor', finish: 'RARE', whole: true },
    'card',
  ],
])('a test can set the next find: %s', async (_, wish, status) => {
  await control('next-find', wish);
  const answer = await scanNext();
  expect(answer.status).toBe(status);
  const { taxonId } = wish;
  if (answer.card) expect(answer.card).toMatchObject({ cardKey: taxonId, isDuplicate: false });
  expect(answer.drum.plates[answer.drum.winnerIndex].taxonName.toLowerCase()).toBe(taxonId);
});

test('the fifth counted scan gives a stone, which can be opened once', async () => {
  await control('player', { chargeLit: 4 });
  const { scanCharge, pouchStone } = await scanNext();
  expect(scanCharge).toMatchObject({ fifth: true, lit: 0, stone: 'given' });

  const path = `/v1/me/pouch/stones/${pouchStone.stone.id}/open`;
  const opened = (await post(path)).body;
  // The starter kit promises a mineral.
  expect(opened.result.kind).toBe('mineral');
  // The response was lost, and the player opens the pouch again only days later.
  await control('clock', { hours: 50 });
  const repeated = (await post(path)).body;
  expect(repeated).toMatchObject({ result: opened.result, replayed: true });
  expect((await get('/v1/me')).scanner.totalXp).toBe(opened.scanner.totalXp);
  expect((await post('/v1/me/pouch/stones/stone-none/open')).body.error).toBe('STONE_NOT_FOUND');
});

test('a guest whose trial has ended must sign in, and the error contains the scan to repeat', async () => {
  await control('player', { guestDemoEnded: true });
  const reply = await post('/v1/scan', { ...home, idempotencyKey: 'too-late' });
  expect(reply).toMatchObject({
    status: 403,
    body: { error: 'LOGIN_REQUIRED', retry: { action: 'scanPoint', here: true } },
  });
});

test('a scan too far from the last one is rejected', async () => {
  await post('/v1/scan', { ...home, idempotencyKey: 'in-moscow' });
  const { id, lat, lng } = (await pointsAt(sydney)).items[0];
  const scan = { mapPointId: id, lat, lng, idempotencyKey: 'in-sydney' };
  const reply = await post('/v1/scan', scan);
  expect(reply.body).toMatchObject({
    error: 'TRAVEL_IMPLAUSIBLE',
    availableAt: expect.any(String),
  });
  // A rejected scan does not use up its idempotency key.
  await control('clock', { hours: 20 });
  expect((await post('/v1/scan', scan)).status).toBe(200);
});

test('a larger scan range needs both the permission and the request header', async () => {
  const { id, lat, lng } = (await pointsAt(home)).items[0];
  const from = (key: string, relaxed: boolean) =>
    player.call(
      'POST',
      '/v1/scan',
      { mapPointId: id, lat: lat + 0.003, lng, idempotencyKey: key },
      relaxed ? { 'x-relaxed-range': '1' } : {},
    );
  expect((await from('wish-only', true)).body.error).toBe('OUT_OF_RANGE');
  await control('player', { adminRangeM: 500 });
  expect((await from('grant-only', false)).body.error).toBe('OUT_OF_RANGE');
  expect((await from('both-of-them', true)).status).toBe(200);
});

test('a terrain search finds points that stay on the map', async () => {
  const before = (await pointsAt(home)).items.length;
  const near = async () =>
    (await get(`/v1/map-points?lat=${home.lat}&lng=${home.lng}&radiusM=300`)).items.length;
  const shown = await near();
  const { viewRadiusM } = (await get('/v1/me')).scanner;
  const search = (await post('/v1/map/terrain-scan', home)).body;
  expect(search.scanRadiusM).toBe(viewRadiusM);
  expect(search.items.length).toBe(before);
  expect(await near()).toBeGreaterThan(shown);
});

test('a site gives the remaining samples of a creature in progress', async () => {
  let promised = 0;
  let answer = await scanNext();
  for (let i = 1; i < 40; i++) {
    const { status, reading, site, sample } = answer;
    const isPromised = status === 'sample' && reading.state !== 'COMPLETED';
    promised += isPromised ? 1 : 0;
    await control('player', { forgetPace: true, guestDemoEnded: false });
    answer = isPromised ? await scanAt(site) : await scanNext();
    if (isPromised) expect(answer.sample.name).toBe(sample.name);
  }
  expect(promised).toBeGreaterThan(5);
  expect((await get('/v1/me')).progress.collection.samples).toBe(40);
});

test('a suggested creature is within walking distance, wherever the player goes', async () => {
  await post('/v1/scan', { ...home, idempotencyKey: 'first-scan' });
  await control('player', { kitDone: true });
  while ((await get('/v1/me/where-to-look/target')).target === null) await scanNext();
  for (const [north, east] of [
    [0, 0],
    [0.03, 0],
    [0, 0.05],
    [-0.03, 0],
    [0, -0.05],
  ] as const) {
    await pointsAt({ lat: home.lat + north, lng: home.lng + east });
    const { target } = await get('/v1/me/where-to-look/target');
    expect(target.suggested).toBe(true);
    const { points } = await get(`/v1/where-to-look?taxonId=${target.taxonId}`);
    expect(points[0].distanceM).toBeLessThanOrEqual(900);
  }
});

test('changing the time zone does not start another day', async () => {
  const { site } = await scanNext();
  const zones = ['Pacific/Kiritimati', 'Pacific/Honolulu', 'Asia/Tokyo', 'America/Lima', 'UTC'];
  const counted = [];
  for (const zone of [...zones, ...zones]) {
    counted.push((await scanAt(site, { 'x-timezone': zone })).scanCharge.counted);
  }
  // In the easternmost zone it may already be tomorrow, but only once.
  expect(counted.slice(1)).not.toContain(true);
});

describe('a walk task', () => {
  const north = (metres: number) => ({ ...home, lat: home.lat + metres / 111_320 });

  test('completed by walking is reported as done on a later day, and its level with the next scan', async () => {
    await scanNext();
    await control('player', { walkTask: 'walk', totalXp: 110 });
    const { walkTask } = await get('/v1/me');
    await control('clock', { hours: 24 });
    await pointsAt(home);
    await control('clock', { hours: 0.1 });
    await pointsAt(north(150));
    await pointsAt(north(160));
    await control('clock', { hours: 24 });
    expect((await get('/v1/me')).walkTask).toMatchObject({ id: walkTask.id, done: true });
    expect((await scanNext(north(150))).scanner).toMatchObject({
      levelBefore: 1,
      looksGained: expect.arrayContaining([expect.objectContaining({ id: 'chalkCliff' })]),
    });
    await control('clock', { hours: 1 });
    expect((await get('/v1/me')).walkTask).toMatchObject({ done: false });
  });

  test('completed by the last metres before a scan is reported in that response', async () => {
    const { site } = await scanNext();
    for (const metres of [150, 155])
      await pointsAt({ lat: site.lat + metres / 111_320, lng: site.lng });
    await control('player', { walkTask: 'walk' });
    await control('clock', { hours: 0.1 });
    const { walkTask, scanner } = await scanAt(site);
    expect(walkTask).toMatchObject({ completedNow: true, task: { kind: 'walk', done: true } });
    expect(scanner.gainedXp).toBeGreaterThanOrEqual(walkTask.task.xp);
  });

  test('is replaced once, even if the request is repeated', async () => {
    await control('player', { walkTask: 'scan' });
    const { id } = (await get('/v1/me')).walkTask;
    const swap = async () => (await post(`/v1/walk-task/replace?taskId=${id}`)).body.walkTask;
    const other = await swap();
    expect(other.id).not.toBe(id);
    expect(await swap()).toEqual(other);
    expect((await get('/v1/me')).walkTask).toEqual(other);
    expect((await post('/v1/walk-task/replace')).body.walkTask.id).not.toBe(other.id);
  });
});

test("the summary of yesterday's walk shows its own task, and the stones that are still unopened", async () => {
  await control('player', { chargeLit: 4, walkTask: 'scan' });
  const { pouchStone, walkTask } = await scanNext();
  await control('player', { walkedKm: 0.5 });
  await control('clock', { hours: 24 });
  // This response reports the finished task, so the next one comes later.
  expect((await get('/v1/me')).walkTask.id).toBe(walkTask.task.id);
  await control('clock', { hours: 0.2 });
  expect((await get('/v1/me')).walkTask.id).not.toBe(walkTask.task.id);
  const summary = async () => (await get('/v1/walks/summary')).summary;
  expect(await summary()).toMatchObject({
    walkTask: { id: walkTask.task.id, done: true },
    broughtHome: { stones: 1 },
  });
  await post(`/v1/me/pouch/stones/${pouchStone.stone.id}/open`);
  expect(await summary()).toMatchObject({ broughtHome: null });
});

test('a walk past midnight keeps the task that was finished on it', async () => {
  const now = new Date((await table.call('GET', '/dev/world')).body.now);
  const toMidnight = 24 - ((now.getTime() / 3_600_000) % 24);
  await control('clock', { hours: toMidnight - 0.2 });
  await control('player', { walkTask: 'scan' });
  const { walkTask } = await scanNext();
  await control('player', { walkedKm: 0.5 });
  expect((await get('/v1/me')).walkTask).toMatchObject({ id: walkTask.task.id, done: true });
  await control('clock', { hours: 0.4 });
  expect((await get('/v1/me')).walkTask.id).toBe(walkTask.task.id);
  const { summary } = (await post('/v1/walks/current/finish')).body;
  expect(summary.walkTask).toMatchObject({ id: walkTask.task.id, done: true });
  expect((await get('/v1/me')).walkTask.id).not.toBe(walkTask.task.id);
});

test('a new look is reported even if its scan gives no experience', async () => {
  await control('weather', { condition: 'CLEAR', temperatureC: 12 });
  let answer = await scanNext();
  while (answer.reading.state !== 'COMPLETED') answer = await scanNext();
  await control('clock', { hours: 24 });
  await control('player', { walkTask: 'walk' });
  await control('weather', { condition: 'CLEAR', temperatureC: -8 });
  const { status, scanner } = await scanAt(answer.site);
  await control('weather', { condition: null });
  expect([status, scanner.gainedXp]).toEqual(['site_read', 0]);
  expect(scanner.looksGained).toContainEqual(expect.objectContaining({ id: 'iceRim' }));
});

test('a test can bring each part of the first week to its last step', async () => {
  await scanNext();
  await control('player', { kitLacks: 'openAlbum', weekDays: 6, walkEnded: true });
  const { newbieWeek, starterKit } = await get('/v1/me');
  expect([newbieWeek.filled, starterKit.next]).toEqual([6, 'openAlbum']);
  expect((await get('/v1/walks/summary')).summary).toMatchObject({ endReason: 'gap' });
  const { body } = await post('/v1/me/starter-kit/events', { event: 'albumOpened' });
  expect(body.starterKit).toMatchObject({ status: 'closed', screen: 'show' });
  expect((await scanNext()).newbieDay).toMatchObject({ cell: 7, gift: { kind: 'weekScreen' } });
});

test('closing a login wall does not answer the soft ask to save the album', async () => {
  await scanNext();
  await control('player', { askDue: 'signin' });
  const ask = async () => (await get('/v1/walks/summary')).ask;
  const answer = (trigger: string) =>
    post('/v1/me/asks/outcome', { kind: 'signin', trigger, outcome: 'later' });
  await answer('need');
  const { trigger } = await ask();
  await answer(trigger);
  expect(await ask()).toBeNull();
});

test('walking counts, riding does not', async () => {
  await scanNext();
  const walked = async (metres: number, hours: number) => {
    await control('clock', { hours });
    await pointsAt({ ...home, lat: home.lat + metres / 111_320 });
  };
  await pointsAt(home);
  // With the arrow keys, 50 m take two and a half seconds.
  for (const metres of [50, 100, 150, 200, 250, 300]) await walked(metres, 2.5 / 3600);
  await walked(9000, 0.1);
  const { summary } = (await post('/v1/walks/current/finish')).body;
  expect(summary.km).toBeGreaterThan(0.25);
  expect(summary.km).toBeLessThan(1);
  expect(await get('/v1/walks/summary')).toMatchObject({
    current: null,
    summary: { id: summary.id },
  });
  await post(`/v1/walks/${summary.id}/seen`);
  expect((await get('/v1/walks/summary')).summary).toBeNull();
  expect((await post('/v1/walks/current/finish')).body.error).toBe('WALK_NONE');
});

test('a phone that reports only the area at first has not walked', async () => {
  const roughly = { ...home, lat: home.lat + 600 / 111_320 };
  for (const place of [roughly, home, home]) {
    await pointsAt(place);
    await control('clock', { hours: 0.07 });
  }
  await scanNext();
  const { badges } = await get('/v1/badges');
  expect(badges.find(({ key }: { key: string }) => key === 'walker').progress).toBeLessThan(0.5);
});

test('seven days with scans fill the seven cells of the newbie week', async () => {
  for (let day = 1; day <= 7; day++) {
    const { newbieDay } = await scanNext();
    expect(newbieDay.cell).toBe(day);
    expect((await scanNext()).newbieDay).toBeNull();
    await control('clock', { hours: 24 });
  }
  expect((await get('/v1/me')).newbieWeek.screenPending).toMatchObject({ days: 7 });
  await post('/v1/me/newbie-week/seen');
  expect((await get('/v1/me')).newbieWeek).toBeNull();
});

test('a point gives one spare a day', async () => {
  await control('player', { spares: ['ginkgo'] });
  const { point } = (await pointsAt(home)).nearestUnread;
  const added = [];
  for (const _ of [1, 2]) {
    await control('next-find', { taxonId: 'ginkgo', whole: true });
    added.push((await scanAt({ ...point, mapPointId: point.id })).card.sample.added);
  }
  expect(added).toEqual([true, false]);
});

test('the newbie week brings one shiny card', async () => {
  await scanNext();
  await control('player', { weekDays: 2 });
  expect((await scanNext()).newbieDay.gift.kind).toBe('shinyNext');
  const gifts = [];
  for (const taxonId of ['triceratops', 'smilodon']) {
    await control('next-find', { taxonId, whole: true });
    gifts.push((await scanNext()).card.fromGift);
  }
  expect(gifts).toEqual(['newbieWeek', undefined]);
});

describe('a goal counts for its badges', () => {
  const target = '/v1/me/where-to-look/target';
  const goals = async () => {
    const { badges } = await get('/v1/badges');
    const progress = (badge: string) =>
      badges.find(({ key }: { key: string }) => key === badge).progress;
    return { reached: progress('reachedGoal'), found: progress('foundGoal') };
  };

  test('only if the player has chosen it', async () => {
    await post('/v1/scan', { ...home, idempotencyKey: 'first-scan' });
    await control('player', { kitDone: true });
    while ((await get(target)).target === null) await scanNext();
    const find = async (taxonId: string) => {
      await control('next-find', { taxonId, whole: true });
      await scanNext();
      return (await goals()).found;
    };
    const { taxonId } = (await get(target)).target;
    expect(await find(taxonId)).toBe(0);
    await player.call('PUT', target, { taxonId: 'smilodon' });
    expect(await find('smilodon')).toBe(1);
  });

  test('also if the first scan of its point finds it', async () => {
    const { next } = (await pointsAt(home)).nearestUnread.point.preview;
    await player.call('PUT', target, { taxonId: next.taxonName.toLowerCase() });
    await scanNext();
    expect(await goals()).toEqual({ reached: 1, found: 1 });
  });
});

test.each([
  { month: 6, winter: sydney, summer: home },
  { month: 12, winter: home, summer: sydney },
])('the look of the first snow is given in month $month only where it is winter', async (where) => {
  const { month, winter, summer } = where;
  const now = new Date((await table.call('GET', '/dev/world')).body.now);
  const year = now.getUTCFullYear() + (now.getUTCMonth() >= month ? 1 : 0);
  const hours = (Date.UTC(year, month - 1, 5) - now.getTime()) / 3_600_000;
  await control('clock', { hours: Math.max(0, hours) });
  const firstSnow = expect.objectContaining({ id: 'firstSnow' });
  expect((await scanNext(summer)).scanner.looksGained).not.toContainEqual(firstSnow);
  expect((await scanNext(winter)).scanner.looksGained).toContainEqual(firstSnow);
  const { looks } = await get('/v1/looks');
  const { condition } = looks.find(({ id }: { id: string }) => id === 'firstSnow');
  expect(condition).toEqual({ kind: 'season', month });
});

test('the names to choose from never include the current one', async () => {
  await post('/v1/me/game-name', { adj: 'amber', noun: 'ammonite' });
  const dice = jest.spyOn(Math, 'random');
  // Draws the first adjective and the first noun.
  for (let draws = 0; draws < 4; draws += 1) dice.mockReturnValueOnce(0);
  const { options } = await get('/v1/me/game-name/options');
  dice.mockRestore();
  expect(options.map(({ en }: { en: string }) => en)).not.toContain('Amber Ammonite');
});
