import type { DatabaseSync } from 'node:sqlite';

const tables = `
  CREATE TABLE players (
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
  CREATE TABLE answers (
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    key TEXT NOT NULL,
    request_hash TEXT NOT NULL,
    answer TEXT NOT NULL,
    at TEXT NOT NULL,
    PRIMARY KEY (player_id, key)
  ) STRICT, WITHOUT ROWID;
  CREATE TABLE records (
    kind TEXT NOT NULL,
    id TEXT NOT NULL,
    value TEXT NOT NULL,
    PRIMARY KEY (kind, id)
  ) STRICT, WITHOUT ROWID;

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

  CREATE TABLE gifts (
    id TEXT PRIMARY KEY,
    code TEXT UNIQUE,
    way TEXT NOT NULL CHECK (way IN ('link', 'inGame')),
    giver_id TEXT REFERENCES players (id) ON DELETE SET NULL,
    receiver_id TEXT REFERENCES players (id) ON DELETE SET NULL,
    state TEXT NOT NULL CHECK (state IN ('waiting', 'bound', 'opened', 'ended')),
    sample_id TEXT NOT NULL,
    taxon_id TEXT NOT NULL,
    giver_phone TEXT,
    created_at TEXT NOT NULL,
    created_day TEXT NOT NULL,
    opened_day TEXT,
    result TEXT,
    notice_seen INTEGER NOT NULL DEFAULT 0
  ) STRICT;
  CREATE INDEX gifts_of_giver ON gifts (giver_id);
  CREATE INDEX gifts_of_receiver ON gifts (receiver_id);
  CREATE INDEX gifts_of_sample ON gifts (sample_id);

  CREATE TABLE spares_away (
    sample_id TEXT PRIMARY KEY,
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    taxon_id TEXT NOT NULL,
    spare TEXT NOT NULL,
    gift_id TEXT UNIQUE REFERENCES gifts (id) ON DELETE CASCADE,
    shelved_at TEXT,
    CHECK ((gift_id IS NULL) <> (shelved_at IS NULL))
  ) STRICT;
  CREATE INDEX spares_away_of_player ON spares_away (player_id);
  CREATE INDEX spares_on_shelves ON spares_away (shelved_at) WHERE shelved_at IS NOT NULL;

  CREATE TABLE friends (
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    friend_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    since TEXT NOT NULL,
    ended_at TEXT,
    PRIMARY KEY (player_id, friend_id),
    CHECK (player_id <> friend_id)
  ) STRICT, WITHOUT ROWID;

  CREATE TABLE trades (
    id TEXT PRIMARY KEY,
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    partner_id TEXT REFERENCES players (id) ON DELETE SET NULL,
    key TEXT,
    given_sample_id TEXT NOT NULL,
    day TEXT NOT NULL,
    created_at TEXT NOT NULL,
    box TEXT NOT NULL,
    seen INTEGER NOT NULL,
    UNIQUE (player_id, key)
  ) STRICT;
  CREATE INDEX trades_of_partner ON trades (partner_id);

  CREATE TABLE trading_phones (
    phone TEXT PRIMARY KEY,
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE
  ) STRICT, WITHOUT ROWID;

  CREATE TABLE invite_codes (
    player_id TEXT PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    code TEXT NOT NULL UNIQUE,
    has_new INTEGER NOT NULL DEFAULT 0
  ) STRICT, WITHOUT ROWID;

  -- The host keeps the look from an invitation after the friend was deleted.
  CREATE TABLE invitations (
    id TEXT PRIMARY KEY,
    player_id TEXT UNIQUE REFERENCES players (id) ON DELETE SET NULL,
    host_id TEXT REFERENCES players (id) ON DELETE SET NULL,
    code TEXT NOT NULL,
    phone TEXT NOT NULL UNIQUE,
    gifted INTEGER NOT NULL DEFAULT 0,
    friend_shown INTEGER NOT NULL DEFAULT 0,
    host_shown INTEGER NOT NULL DEFAULT 0,
    host_got_look INTEGER NOT NULL DEFAULT 0,
    phone_of TEXT
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX invitations_of_host ON invitations (host_id);

  CREATE TABLE opened_stones (
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    stone_id TEXT NOT NULL,
    answer TEXT NOT NULL,
    PRIMARY KEY (player_id, stone_id)
  ) STRICT, WITHOUT ROWID;
`;

/**
 * Increase with every change of the tables. After the first release, such a change also has to
 * migrate existing data.
 */
const version = 14;

export function layTables(database: DatabaseSync): void {
  const found = database.prepare('PRAGMA user_version').get()?.user_version;
  if (found !== 0 && found !== version) {
    throw new Error(
      'The data folder belongs to another version of the game: set DATA_DIR to another folder.',
    );
  }
  if (found === 0) database.exec(tables);
  // Written at every start. SQLite opens read-only data without an error, and progress would be
  // lost later.
  database.exec(`PRAGMA user_version = ${version}`);
}
