import type { DatabaseSync } from 'node:sqlite';

/**
 * Stores the content of each opened stone without a time limit. A response can be lost, and the
 * request repeated days later.
 */
export type OpenedStoneStore = {
  find(playerId: string, stoneId: string): object | null;
  of(playerId: string): { stoneId: string; answer: object }[];
  keep(playerId: string, stoneId: string, answer: object): void;
  move(fromPlayerId: string, toPlayerId: string): void;
};

export function createOpenedStoneStore(database: DatabaseSync): OpenedStoneStore {
  const of = database.prepare('SELECT * FROM opened_stones WHERE player_id = ?');
  const find = database.prepare('SELECT * FROM opened_stones WHERE player_id = ? AND stone_id = ?');
  const keep = database.prepare('INSERT INTO opened_stones VALUES (?, ?, ?)');
  const move = database.prepare('UPDATE opened_stones SET player_id = ?2 WHERE player_id = ?1');
  return {
    find: (playerId, stoneId) => {
      const row = find.get(playerId, stoneId);
      return row ? JSON.parse(String(row.answer)) : null;
    },
    of: (playerId) =>
      of
        .all(playerId)
        .map((row) => ({ stoneId: String(row.stone_id), answer: JSON.parse(String(row.answer)) })),
    keep: (playerId, stoneId, answer) => {
      keep.run(playerId, stoneId, JSON.stringify(answer));
    },
    move: (from, to) => {
      move.run(from, to);
    },
  };
}
