import type { DatabaseSync } from 'node:sqlite';

/** Small data that belongs to no single player, stored as JSON by kind and id. */
export type RecordStore = {
  get<T>(kind: string, id: string): T | null;
  put(kind: string, id: string, value: unknown): void;
};

export function createRecordStore(database: DatabaseSync): RecordStore {
  const get = database.prepare('SELECT value FROM records WHERE kind = ? AND id = ?');
  const put = database.prepare('INSERT OR REPLACE INTO records VALUES (?, ?, ?)');
  return {
    get: (kind, id) => {
      const row = get.get(kind, id) as { value: string } | undefined;
      return row ? JSON.parse(row.value) : null;
    },
    put: (kind, id, value) => {
      put.run(kind, id, JSON.stringify(value));
    },
  };
}
