import type { DatabaseSync } from 'node:sqlite';

/** Friendships are mutual. */
export type FriendStore = {
  of(playerId: string): string[];
  are(playerId: string, friendId: string): boolean;
  /** Ignored if the friendship ended after `since`: a gift from before that must not restore it. */
  join(playerId: string, friendId: string, since: string): void;
  part(playerId: string, friendId: string, at: string): void;
  /** Moves the friends of a guest to the account. */
  move(fromPlayerId: string, toPlayerId: string): void;
};

export function createFriendStore(database: DatabaseSync): FriendStore {
  const of = database.prepare(
    'SELECT friend_id FROM friends WHERE player_id = ? AND ended_at IS NULL ORDER BY since',
  );
  const join = database.prepare(`INSERT INTO friends VALUES (?, ?, ?, NULL)
    ON CONFLICT DO UPDATE SET since = excluded.since, ended_at = NULL
      WHERE ended_at < excluded.since`);
  const part = database.prepare(
    'UPDATE friends SET ended_at = ?3 WHERE player_id = ?1 AND friend_id = ?2 AND ended_at IS NULL',
  );
  const known = database.prepare('SELECT * FROM friends WHERE player_id = ?');
  const moveEnded = database.prepare('INSERT OR IGNORE INTO friends VALUES (?, ?, ?, ?)');
  const forget = database.prepare('DELETE FROM friends WHERE player_id = ?1 OR friend_id = ?1');
  const friendsOf = (playerId: string) => of.all(playerId).map((row) => String(row.friend_id));

  const store: FriendStore = {
    of: friendsOf,
    are: (playerId, friendId) => friendsOf(playerId).includes(friendId),
    join: (playerId, friendId, since) => {
      if (playerId === friendId) return;
      join.run(playerId, friendId, since);
      join.run(friendId, playerId, since);
    },
    part: (playerId, friendId, at) => {
      part.run(playerId, friendId, at);
      part.run(friendId, playerId, at);
    },
    move: (from, to) => {
      for (const { friend_id, since, ended_at } of known.all(from)) {
        const friendId = String(friend_id);
        if (friendId === to) continue;
        if (ended_at === null) store.join(to, friendId, String(since));
        else {
          moveEnded.run(to, friendId, since!, ended_at!);
          moveEnded.run(friendId, to, since!, ended_at!);
        }
      }
      forget.run(from);
    },
  };
  return store;
}
