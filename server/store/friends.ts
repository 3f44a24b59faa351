import type { DatabaseSync } from 'node:sqlite';

/** Friendship goes both ways. */
export type FriendStore = {
  of(playerId: string): string[];
  are(playerId: string, friendId: string): boolean;
  join(playerId: string, friendId: string, at: string): void;
  part(playerId: string, friendId: string): void;
  /** A guest's friends go over to its account. */
  move(fromPlayerId: string, toPlayerId: string): void;
};

export function createFriendStore(database: DatabaseSync): FriendStore {
  const of = database.prepare('SELECT friend_id FROM friends WHERE player_id = ? ORDER BY since');
  const join = database.prepare('INSERT OR IGNORE INTO friends VALUES (?, ?, ?)');
  const part = database.prepare('DELETE FROM friends WHERE player_id = ? AND friend_id = ?');
  const since = database.prepare('SELECT friend_id, since FROM friends WHERE player_id = ?');
  const friendsOf = (playerId: string) => of.all(playerId).map((row) => String(row.friend_id));

  const store: FriendStore = {
    of: friendsOf,
    are: (playerId, friendId) => friendsOf(playerId).includes(friendId),
    join: (playerId, friendId, at) => {
      if (playerId === friendId) return;
      join.run(playerId, friendId, at);
      join.run(friendId, playerId, at);
    },
    part: (playerId, friendId) => {
      part.run(playerId, friendId);
      part.run(friendId, playerId);
    },
    move: (from, to) => {
      for (const row of since.all(from)) {
        const friendId = String(row.friend_id);
        store.part(from, friendId);
        store.join(to, friendId, String(row.since));
      }
    },
  };
  return store;
}
