import type { DatabaseSync } from 'node:sqlite';
import type { PlayerSave, SavedCreature } from './playerSave.ts';
import { completeSave } from './saveTable.ts';

export type Player = {
  id: string;
  guest: boolean;
  /** The device id and secret of a guest. Accounts have none. */
  deviceId: string | null;
  deviceSecretHash: string | null;
  googleSub: string | null;
  email: string | null;
  displayName: string | null;
  createdAt: string;
  save: PlayerSave;
};

/** The name and creatures of a player, which is all that other players' screens need. */
export type PlayerSummary = Pick<Player, 'id' | 'googleSub'> & {
  save: Pick<PlayerSave, 'gameName'> & { creatures: Record<string, Pick<SavedCreature, 'kind'>> };
};

type Row = {
  id: string;
  guest: number;
  device_id: string | null;
  device_secret_hash: string | null;
  google_sub: string | null;
  email: string | null;
  display_name: string | null;
  created_at: string;
  save: string;
};

export type PlayerStore = {
  byId(id: string): Player | null;
  /**
   * For lists of players. `byId` parses the whole save, and serializes it again at the end of the
   * request.
   */
  summaryOf(id: string): PlayerSummary | null;
  byDevice(deviceId: string): Player | null;
  byGoogle(sub: string): Player | null;
  all(): Player[];
  put(player: Player): void;
  delete(id: string): void;
  /** Runs `work` with one shared object per player, and writes all changed saves at the end. */
  together<T>(work: () => T): T;
};

const toPlayer = (row: unknown): Player | null => {
  if (!row) return null;
  const found = row as Row;
  return {
    id: found.id,
    guest: found.guest === 1,
    deviceId: found.device_id,
    deviceSecretHash: found.device_secret_hash,
    googleSub: found.google_sub,
    email: found.email,
    displayName: found.display_name,
    createdAt: found.created_at,
    save: completeSave(JSON.parse(found.save)),
  };
};

export function createPlayerStore(database: DatabaseSync): PlayerStore {
  const select = (column: string) => database.prepare(`SELECT * FROM players WHERE ${column} = ?`);
  const byId = select('id');
  const summary = database.prepare(`
    SELECT id, google_sub, save -> '$.gameName' AS game_name, (
      SELECT json_group_object(key, json_object('kind', value ->> 'kind'))
      FROM json_each(save, '$.creatures')
    ) AS creatures
    FROM players WHERE id = ?`);
  const byDevice = select('device_id');
  const byGoogle = select('google_sub');
  const all = database.prepare('SELECT * FROM players ORDER BY created_at');
  const put = database.prepare(`
    INSERT INTO players VALUES
      (:id, :guest, :deviceId, :deviceSecretHash, :googleSub, :email, :displayName, :createdAt,
        :save)
    ON CONFLICT (id) DO UPDATE SET guest = excluded.guest, device_id = excluded.device_id,
      device_secret_hash = excluded.device_secret_hash, google_sub = excluded.google_sub,
      email = excluded.email, display_name = excluded.display_name, save = excluded.save`);
  const keepSave = database.prepare('UPDATE players SET save = ?1 WHERE id = ?2 AND save <> ?1');
  const remove = database.prepare('DELETE FROM players WHERE id = ?');

  let asked: Map<string, Player> | null = null;
  const summaries = new Map<string, PlayerSummary | null>();
  const readSummary = (id: string): PlayerSummary | null => {
    const row = summary.get(id);
    if (!row) return null;
    const [gameName, creatures] = [row.game_name, row.creatures].map((json) =>
      JSON.parse(String(json)),
    );
    return { id, googleSub: row.google_sub as string | null, save: { gameName, creatures } };
  };
  const one = (player: Player | null): Player | null => {
    if (!player || !asked) return player;
    const known = asked.get(player.id) ?? player;
    asked.set(player.id, known);
    return known;
  };

  return {
    byId: (id) => asked?.get(id) ?? one(toPlayer(byId.get(id))),
    summaryOf: (id) => {
      const known = asked?.get(id) ?? summaries.get(id);
      if (known !== undefined) return known;
      const read = readSummary(id);
      if (asked) summaries.set(id, read);
      return read;
    },
    byDevice: (deviceId) => one(toPlayer(byDevice.get(deviceId))),
    byGoogle: (sub) => one(toPlayer(byGoogle.get(sub))),
    all: () => all.all().map((row) => one(toPlayer(row)) as Player),
    together: (work) => {
      if (asked) return work();
      asked = new Map();
      try {
        const result = work();
        for (const { id, save } of asked.values()) keepSave.run(JSON.stringify(save), id);
        return result;
      } finally {
        asked = null;
        summaries.clear();
      }
    },
    put: (player) => {
      asked?.set(player.id, player);
      put.run({ ...player, guest: player.guest ? 1 : 0, save: JSON.stringify(player.save) });
    },
    delete: (id) => {
      asked?.delete(id);
      summaries.delete(id);
      remove.run(id);
    },
  };
}
