import type { DatabaseSync } from 'node:sqlite';
import { deletedPlayerId, type SavedCreature, type SavedSample } from './playerSave.ts';

/** A spare, with the data that a card made from it needs. */
export type Spare = {
  sample: SavedSample;
  found: Pick<SavedCreature, 'layerId' | 'environment'>;
};

/** A spare outside the pouch: in a gift, or on the shelf. */
export type SpareAway = Spare & {
  playerId: string;
  taxonId: string;
} & ({ giftId: string; shelvedAt: null } | { giftId: null; shelvedAt: string });

export type SpareStore = {
  find(sampleId: string): SpareAway | null;
  inGift(giftId: string): SpareAway | null;
  /** All of the player's spares outside the pouch. */
  of(playerId: string): SpareAway[];
  /** Spares on the shelves of all other players, latest first. */
  onShelves(exceptPlayerId: string, most: number): SpareAway[];
  countOnShelves(): number;
  add(away: SpareAway): void;
  /** Returns false if the spare was not there. */
  remove(sampleId: string): boolean;
  /** Replaces the id of a deleted player in spares that others have. */
  forgetFinder(playerId: string): void;
  move(fromPlayerId: string, toPlayerId: string): void;
};

type Row = Record<string, string | null>;

const toAway = (row: Row): SpareAway =>
  ({
    ...(JSON.parse(String(row.spare)) as Spare),
    playerId: row.player_id,
    taxonId: row.taxon_id,
    giftId: row.gift_id,
    shelvedAt: row.shelved_at,
  }) as SpareAway;

export function createSpareStore(database: DatabaseSync): SpareStore {
  const select = (where: string) => {
    const statement = database.prepare(`SELECT * FROM spares_away WHERE ${where}`);
    return (...values: (string | number)[]) => (statement.all(...values) as Row[]).map(toAway);
  };
  const find = select('sample_id = ?');
  const inGift = select('gift_id = ?');
  const of = select('player_id = ? ORDER BY shelved_at, sample_id');
  const onShelves = select(
    'shelved_at IS NOT NULL AND player_id <> ? ORDER BY shelved_at DESC LIMIT ?',
  );
  const countOnShelves = database.prepare(
    'SELECT count(*) AS count FROM spares_away WHERE shelved_at IS NOT NULL',
  );
  const add = database.prepare('INSERT INTO spares_away VALUES (?, ?, ?, ?, ?, ?)');
  const remove = database.prepare('DELETE FROM spares_away WHERE sample_id = ?');
  const forgetFinder = database.prepare(`UPDATE spares_away SET spare =
    json_set(spare, '$.sample.scannerId', '${deletedPlayerId}')
    WHERE json_extract(spare, '$.sample.scannerId') = ?`);
  const move = database.prepare('UPDATE spares_away SET player_id = ?2 WHERE player_id = ?1');
  return {
    find: (sampleId) => find(sampleId)[0] ?? null,
    inGift: (giftId) => inGift(giftId)[0] ?? null,
    of,
    onShelves,
    countOnShelves: () => Number(countOnShelves.get()?.count ?? 0),
    add: ({ sample, found, playerId, taxonId, giftId, shelvedAt }) => {
      const spare = JSON.stringify({ sample, found } satisfies Spare);
      add.run(sample.id, playerId, taxonId, spare, giftId, shelvedAt);
    },
    remove: (sampleId) => Number(remove.run(sampleId).changes) > 0,
    forgetFinder: (playerId) => {
      forgetFinder.run(playerId);
    },
    move: (from, to) => {
      move.run(from, to);
    },
  };
}
