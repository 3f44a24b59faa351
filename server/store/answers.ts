import { createHash } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';

/** Stores responses by idempotency key, so that a repeated request gets the same response. */
export type AnswerStore = {
  /** Null for a new key. `sameRequest` is false if the key was used with another body. */
  find(
    playerId: string,
    key: string,
    request: unknown,
  ): { sameRequest: boolean; answer: object } | null;
  /** All stored responses of a player, oldest first. */
  all(playerId: string): object[];
  /** Moves the responses of a guest to the account. */
  move(fromPlayerId: string, toPlayerId: string): void;
  keep(playerId: string, key: string, request: unknown, answer: object, at: string): void;
};

const keptPerPlayer = 200;

const hashOf = (request: unknown): string =>
  createHash('sha256').update(JSON.stringify(request)).digest('hex');

export function createAnswerStore(database: DatabaseSync): AnswerStore {
  const find = database.prepare('SELECT * FROM answers WHERE player_id = ? AND key = ?');
  const keep = database.prepare('INSERT INTO answers VALUES (?, ?, ?, ?, ?)');
  const trim = database.prepare(`DELETE FROM answers WHERE player_id = ?1 AND key NOT IN
    (SELECT key FROM answers WHERE player_id = ?1 ORDER BY at DESC LIMIT ${keptPerPlayer})`);
  const move = database.prepare('UPDATE OR IGNORE answers SET player_id = ?2 WHERE player_id = ?1');
  const all = database.prepare('SELECT answer FROM answers WHERE player_id = ? ORDER BY at');
  return {
    all: (playerId) => all.all(playerId).map((row) => JSON.parse(String(row.answer))),
    move: (from, to) => {
      move.run(from, to);
    },
    find: (playerId, key, request) => {
      const row = find.get(playerId, key) as { request_hash: string; answer: string } | undefined;
      if (!row) return null;
      return { sameRequest: row.request_hash === hashOf(request), answer: JSON.parse(row.answer) };
    },
    keep: (playerId, key, request, answer, at) => {
      keep.run(playerId, key, hashOf(request), JSON.stringify(answer), at);
      trim.run(playerId);
    },
  };
}
