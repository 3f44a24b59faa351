import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { layTables } from './tables.ts';

/** Opens the game's data, making it at the first start. What is deleted is overwritten. */
export function openDatabase(dataDir: string): DatabaseSync {
  mkdirSync(dataDir, { recursive: true });
  const database = new DatabaseSync(join(dataDir, 'game.sqlite'));
  database.exec(
    'PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON; PRAGMA busy_timeout = 3000; PRAGMA secure_delete = ON;',
  );
  inTransaction(database, () => layTables(database));
  return database;
}

/**
 * The log of changes repeats rows that are gone until it begins anew, and a page may keep a part of one between the
 * others.
 */
const layOutAfresh = (database: DatabaseSync) =>
  database.exec('VACUUM; PRAGMA wal_checkpoint(TRUNCATE)');

/** After a deletion. Waits for the change under way. */
export function dropOldData(database: DatabaseSync): void {
  setImmediate(() => {
    if (database.isOpen) layOutAfresh(database);
  });
}

/** All or nothing. The work must not wait for anything. */
export function inTransaction<T>(database: DatabaseSync, work: () => T): T {
  if (database.isTransaction) return work();
  database.exec('BEGIN IMMEDIATE');
  try {
    const result = work();
    database.exec('COMMIT');
    return result;
  } catch (error) {
    database.exec('ROLLBACK');
    throw error;
  }
}
