import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';

export type SharedPage = {
  id: string;
  playerId: string;
  /** Identifies the shared thing, such as "card card-1f2e". */
  thing: string;
  /** A hash of the poster's content. */
  variant: string;
  locale: string;
  title: string;
};

/** Posters that players have shared by link. A shared page never changes. */
export type SharedPageStore = {
  /** The player's page with the same poster, or null. */
  find(page: Pick<SharedPage, 'playerId' | 'thing' | 'variant' | 'locale'>): string | null;
  add(page: Omit<SharedPage, 'id'>, jpeg: Uint8Array): string;
  page(id: string): SharedPage | null;
  picture(id: string): Uint8Array | null;
  /** Moves the pages of a guest to the account, so that shared links keep working. */
  move(fromPlayerId: string, toPlayerId: string): void;
};

type Row = { id: string; player_id: string } & Omit<SharedPage, 'id' | 'playerId'>;

export function createSharedPageStore(database: DatabaseSync): SharedPageStore {
  const find = database.prepare(
    'SELECT id FROM shared_pages WHERE player_id = ? AND thing = ? AND variant = ? AND locale = ?',
  );
  const add = database.prepare('INSERT INTO shared_pages VALUES (?, ?, ?, ?, ?, ?, ?)');
  const page = database.prepare(
    'SELECT id, player_id, thing, variant, locale, title FROM shared_pages WHERE id = ?',
  );
  const picture = database.prepare('SELECT picture FROM shared_pages WHERE id = ?');
  const move = database.prepare('UPDATE shared_pages SET player_id = ?2 WHERE player_id = ?1');
  return {
    find: ({ playerId, thing, variant, locale }) => {
      const row = find.get(playerId, thing, variant, locale) as Row | undefined;
      return row?.id ?? null;
    },
    add: ({ playerId, thing, variant, locale, title }, jpeg) => {
      // A random id, so that nobody can find a page by guessing.
      const id = randomBytes(8).toString('hex');
      add.run(id, playerId, thing, variant, locale, title, jpeg);
      return id;
    },
    page: (id) => {
      const row = page.get(id) as Row | undefined;
      if (!row) return null;
      const { player_id: playerId, ...rest } = row;
      return { ...rest, playerId };
    },
    picture: (id) => (picture.get(id)?.picture as Uint8Array | undefined) ?? null,
    move: (from, to) => {
      move.run(from, to);
    },
  };
}
