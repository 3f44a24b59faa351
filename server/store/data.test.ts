import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { openGame } from '../game.ts';
import { setTable } from '../testing/play.ts';

let dataDir: string;
beforeEach(() => {
  dataDir = mkdtempSync(join(tmpdir(), 'data-'));
});
afterEach(() => rmSync(dataDir, { recursive: true, force: true }));

const inDatabase = (sql: string) => {
  const database = new DatabaseSync(join(dataDir, 'game.sqlite'));
  database.exec(sql);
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
