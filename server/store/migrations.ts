import type { DatabaseSync } from 'node:sqlite';

const firstTables = `
  CREATE TABLE IF NOT EXISTS players (
    id TEXT PRIMARY KEY,
    guest INTEGER NOT NULL,
    device_id TEXT UNIQUE,
    device_secret_hash TEXT,
    google_sub TEXT UNIQUE,
    email TEXT,
    display_name TEXT,
    created_at TEXT NOT NULL,
    save TEXT NOT NULL
  ) STRICT;
  CREATE TABLE IF NOT EXISTS answers (
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    key TEXT NOT NULL,
    request_hash TEXT NOT NULL,
    answer TEXT NOT NULL,
    at TEXT NOT NULL,
    PRIMARY KEY (player_id, key)
  ) STRICT, WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS records (
    kind TEXT NOT NULL,
    id TEXT NOT NULL,
    value TEXT NOT NULL,
    PRIMARY KEY (kind, id)
  ) STRICT, WITHOUT ROWID;
`;

const sharedPages = `
  CREATE TABLE shared_pages (
    id TEXT PRIMARY KEY,
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    thing TEXT NOT NULL,
    variant TEXT NOT NULL,
    locale TEXT NOT NULL,
    title TEXT NOT NULL,
    picture BLOB NOT NULL
  ) STRICT;
  CREATE INDEX shared_pages_of_player ON shared_pages (player_id, thing);
`;

/**
 * The clock that tests and the panel set forward was forgotten at every restart: players whose
 * last deed then lay in the future were refused until its day had come. Their time goes on.
 */
function catchUpWithPlayers(database: DatabaseSync): void {
  const { latest } = database
    .prepare(`SELECT max(json_extract(save, '$.position.at')) AS latest FROM players`)
    .get() as { latest: string | null };
  const aheadMs = latest === null ? 0 : Date.parse(latest) - Date.now();
  if (aheadMs <= 0) return;
  database.prepare(`INSERT INTO records VALUES ('clock', 'aheadMs', ?)`).run(String(aheadMs));
}

/**
 * Each step leads from one version of the tables to the next. Data folders out there have passed
 * the older ones, so a change is a new step at the end. Fields of a save need no step: their first
 * values stand in `saveTable.ts`.
 */
const steps: readonly ((database: DatabaseSync) => void)[] = [
  (database) => database.exec(firstTables),
  catchUpWithPlayers,
  (database) => database.exec(sharedPages),
];

/** Brings the data of any older version up to this one. */
export function migrate(database: DatabaseSync): void {
  const { user_version: version } = database.prepare('PRAGMA user_version').get() as {
    user_version: number;
  };
  if (version > steps.length) {
    throw new Error('A newer version of the game has written this data. Choose another DATA_DIR.');
  }
  for (const step of steps.slice(version)) step(database);
  database.exec(`PRAGMA user_version = ${steps.length}`);
}
