import type { DatabaseSync } from 'node:sqlite';

/** Small things that belong to no single player, kept as JSON by kind and id. */
export type RecordStore = {
  get<T>(kind: string, id: string): T | null;
  put(kind: string, id: string, value: unknown): void;
  delete(kind: string, id: string): void;
  all<T>(kind: string): T[];
};

export function createRecordStore(database: DatabaseSync): RecordStore {
  const get = database.prepare('SELECT value FROM records WHERE kind = ? AND id = ?');
  const put = database.prepare('INSERT OR REPLACE INTO records VALUES (?, ?, ?)');
  const remove = database.prepare('DELETE FROM records WHERE kind = ? AND id = ?');
  const all = database.prepare('SELECT value FROM records WHERE kind = ?');
  const read = (row: unknown) => JSON.parse((row as { value: string }).value);
  return {
    get: (kind, id) => {
      const row = get.get(kind, id);
      return row ? read(row) : null;
    },
    put: (kind, id, value) => {
      put.run(kind, id, JSON.stringify(value));
    },
    delete: (kind, id) => {
      remove.run(kind, id);
    },
    all: (kind) => all.all(kind).map(read),
  };
}
