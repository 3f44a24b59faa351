import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { openGame } from '../game.ts';
import { inTransaction } from './database.ts';
import { layTables } from './tables.ts';

let dataDir: string;
beforeEach(() => {
  dataDir = mkdtempSync(join(tmpdir(), 'data-'));
});
afterEach(() => rmSync(dataDir, { recursive: true, force: true }));

const hourMs = 3600 * 1000;

test('the shifted clock persists across restarts', () => {
  const first = openGame(dataDir);
  first.shiftClock(30 * hourMs);
  first.close();
  const second = openGame(dataDir);
  expect(second.now().getTime() - Date.now()).toBeGreaterThan(29 * hourMs);
  second.close();
});

test('data of another version is rejected and left unchanged', () => {
  openGame(dataDir).close();
  const database = new DatabaseSync(join(dataDir, 'game.sqlite'));
  database.exec('PRAGMA user_version = 999');
  database.close();
  for (const _ of [1, 2]) expect(() => openGame(dataDir)).toThrow('another version');
});

test('read-only data is rejected at the start, not at the first scan', () => {
  openGame(dataDir).close();
  const database = new DatabaseSync(join(dataDir, 'game.sqlite'), { readOnly: true });
  expect(() => layTables(database)).toThrow('readonly');
  database.close();
});

test('a full disk is named in the error', () => {
  const database = new DatabaseSync(':memory:');
  database.exec('PRAGMA max_page_count = 3; CREATE TABLE notes (text)');
  const write = () => database.exec('INSERT INTO notes VALUES (zeroblob(100000))');
  expect(() => inTransaction(database, write)).toThrow('disk is full');
  database.close();
});
