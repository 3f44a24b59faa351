import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { openGame } from '../game.ts';
import { setTable } from '../testing/play.ts';
import { migrate } from './migrations.ts';

let dataDir: string;
beforeEach(() => {
  dataDir = mkdtempSync(join(tmpdir(), 'data-'));
});
afterEach(() => rmSync(dataDir, { recursive: true, force: true }));

const inDatabase = (change: string | ((database: DatabaseSync) => void)) => {
  const database = new DatabaseSync(join(dataDir, 'game.sqlite'));
  if (typeof change === 'string') database.exec(change);
  else change(database);
  database.close();
};
const hourMs = 3600 * 1000;

test('data of the first version goes on, also when its players are ahead of the clock', async () => {
  const sql = readFileSync(join(__dirname, '../testing/firstVersion.sql'), 'utf8');
  const nextWeek = new Date(Date.now() + 7 * 24 * hourMs).toISOString().slice(0, 10);
  const name = { ru: 'Болт', en: 'Bolt' };
  const answer = {
    stone: { id: 'stone-old' },
    result: { kind: 'junk', isNew: true, junk: { id: 'bolt', icon: null, name, fact: name } },
    ...{ xpGained: 30, rock: null, nextOtherRock: null, scanner: null },
  };
  const stone = { 'stone-old': { at: '', answer: JSON.stringify(answer) } };
  inDatabase(
    sql
      .replaceAll('2026-12-23', nextWeek)
      .replace('"openedStones":{}', `"openedStones":${JSON.stringify(stone)}`),
  );

  const table = await setTable({ dataDir });
  const keys = { deviceId: `yk-${'a1'.repeat(16)}`, deviceSecret: 'b2'.repeat(32) };
  const { accessToken: token, created } = (
    await table.call('POST', '/v1/auth/guest', { body: keys })
  ).body;
  expect(created).toBe(false);
  const { body: collection } = await table.call('GET', '/v1/collection', { token });
  expect(collection.totals.cards).toBe(3);
  const opened = await table.call('POST', '/v1/me/pouch/stones/stone-old/open', { token });
  expect(opened.body).toMatchObject({ xpGained: 30, replayed: true });
  const tula = { lat: 54.2, lng: 37.62 };
  const path = `/v1/map-points?lat=${tula.lat}&lng=${tula.lng}`;
  const { point } = (await table.call('GET', path, { token })).body.nearestUnread;
  const scan = {
    mapPointId: point.id,
    lat: point.lat,
    lng: point.lng,
    idempotencyKey: 'scan-in-tula',
  };
  const refused = await table.call('POST', '/v1/scan', { token, body: scan });
  // 170 km in a moment: refused for some minutes, not for days.
  expect(Date.parse(refused.body.availableAt) - Date.parse(`${nextWeek}T03:11:33Z`)).toBeLessThan(
    hourMs,
  );
  await table.call('POST', '/dev/clock', { body: { hours: 1 } });
  expect((await table.call('POST', '/v1/scan', { token, body: scan })).status).toBe(200);
  await table.close();
});

test('what others have given loses the place, the hour and the name that older versions stored', async () => {
  inDatabase(readFileSync(join(__dirname, '../testing/firstVersion.sql'), 'utf8'));
  inDatabase((database) => migrate(database, 10));
  const theirs = { lat: 12.3456, lng: 65.4321 };
  const site = 'site.55.3671.67.2';
  const sample = { id: 'spare', kind: 'FIND', finish: 'RARE', foundAt: '2026-11-05T06:07:08.009Z' };
  const given = { ...sample, siteId: site, scanner: 'Wilhelmina', scannerId: 'gone' };
  const card = { taxonId: 'mammuthus', kind: 'CONFIRMED', ...theirs, siteId: null };
  const creature = {
    ...{ ...card, id: 'card-given', copies: 1, finish: 'RARE', studyStep: 1, parts: [] },
    ...{ firstFoundAt: '2026-12-01T00:00:00Z', lastFoundAt: '2026-12-01T00:00:00Z' },
    ...{ layerId: 'pleistoceneLand', environment: 'GLACIAL', weather: null, moment: null },
    ...{ gift: { from: 'Wilhelmina', fromId: 'gone' }, samples: [given], received: [given] },
  };
  const origin = {
    ...{ kind: 'FIND', finish: 'RARE', scanner: 'Wilhelmina', month: '2026-11' },
    place: { level: 'site', name: 'Old mill', country: null },
  };
  const found = { layerId: 'pleistoceneLand', environment: 'GLACIAL', ...theirs };
  const box = { id: 'swap', createdAt: '2026-12-01', taxonId: 'mammuthus', gaveTaxonId: 'equus' };
  const answer = {
    geology: {},
    card: {
      ...{ id: 'card-given', cardKey: 'mammuthus', firstLat: theirs.lat, firstLng: theirs.lng },
      gift: { from: 'Wilhelmina' },
    },
    invite: { gift: { fromName: 'Wilhelmina' } },
  };
  const json = (value: object) => `'${JSON.stringify(value)}'`;
  inDatabase(`
    UPDATE players SET save = json_set(save, '$.creatures.mammuthus', json(${json(creature)}));
    INSERT INTO answers SELECT id, 'scan', '', ${json(answer)}, '' FROM players;
    INSERT INTO spares_away SELECT 'spare', id, 'mammuthus', ${json({ sample: given, found })}, NULL, '2026-12-01' FROM players;
    INSERT INTO trades SELECT 'swap', id, NULL, NULL, 'other', '2026-12-01', '2026-12-01',
      ${json({ ...box, from: 'Wilhelmina', finderId: 'gone', siteId: site, origin, outcome: 'gold', album: null })}, 0 FROM players;
    INSERT INTO gifts (id, way, state, sample_id, taxon_id, giver_phone, created_at, created_day)
      VALUES ('old', 'link', 'opened', 'spare', 'equus', 'a phone of somebody gone', '', '');
    INSERT INTO invitations (id, code, phone) VALUES ('old', '', 'another phone of somebody gone');
  `);
  const traces = [
    '12.3456',
    '65.4321',
    '2026-11-05',
    'Wilhelmina',
    '"gone"',
    'phone of somebody gone',
  ];
  const kept = () => {
    const text = readFileSync(join(dataDir, 'game.sqlite'), 'latin1');
    return traces.filter((trace) => text.includes(trace));
  };
  expect(kept()).toEqual(traces);

  const table = await setTable({ dataDir });
  const keys = { deviceId: `yk-${'a1'.repeat(16)}`, deviceSecret: 'b2'.repeat(32) };
  const { accessToken: token } = (await table.call('POST', '/v1/auth/guest', { body: keys })).body;
  const get = async (path: string) => (await table.call('GET', path, { token })).body;
  expect(await get('/v1/cards/card-given')).toMatchObject({ firstLat: null, gift: { from: null } });
  const [swap] = (await get('/v1/me/trades/incoming')).items;
  expect(swap.origin).toMatchObject({ kind: 'FIND', month: '2026-11', scanner: null });
  expect(swap.origin.place.name).not.toBe('');
  await table.close();
  expect(kept()).toEqual([]);
});

test('a clock that was set forward stays so after a restart', () => {
  const first = openGame(dataDir);
  first.shiftClock(30 * hourMs);
  first.close();
  const second = openGame(dataDir);
  expect(second.now().getTime() - Date.now()).toBeGreaterThan(29 * hourMs);
  second.close();
});

test('data of a newer version is left as it is', () => {
  openGame(dataDir).close();
  inDatabase('PRAGMA user_version = 999');
  expect(() => openGame(dataDir)).toThrow('newer version');
});
