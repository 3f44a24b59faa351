import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { layTables } from './tables.ts';

/**
 * Opens the game's database, and creates it at the first start. `secure_delete` overwrites deleted
 * data.
 */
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
 * Deleted rows can remain in the write-ahead log until its next reset, and in unused parts of
 * pages.
 */
const layOutAfresh = (database: DatabaseSync) =>
  database.exec('VACUUM; PRAGMA wal_checkpoint(TRUNCATE)');

/** Removes the last traces of deleted data. Waits until the current transaction has ended. */
export function dropOldData(database: DatabaseSync): void {
  setImmediate(() => {
    if (database.isOpen) layOutAfresh(database);
  });
}

/** Commits everything or nothing. `work` must be synchronous. */
export function inTransaction<T>(database: DatabaseSync, work: () => T): T {
  if (database.isTransaction) return work();
  database.exec('BEGIN IMMEDIATE');
  try {
    const result = work();
    database.exec('COMMIT');
    return result;
  } catch (error) {
    // After some errors, such as a full disk, SQLite has already ended the transaction.
    if (database.isTransaction) database.exec('ROLLBACK');
    throw error;
  }
}
