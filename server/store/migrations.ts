import type { DatabaseSync } from 'node:sqlite';
import { forgetPlaces } from './forgetPlaces.ts';
import { nobody } from './playerSave.ts';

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

/** A spare that has left the pouch lies in one gift or on the shelf: the table takes no second place. */
const social = `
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
`;

/** One invitation for each player and each phone; it stays when its host goes. */
const invites = `
  CREATE TABLE invite_codes (
    player_id TEXT PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    code TEXT NOT NULL UNIQUE,
    has_new INTEGER NOT NULL DEFAULT 0
  ) STRICT, WITHOUT ROWID;
  CREATE TABLE invitations (
    player_id TEXT PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    host_id TEXT REFERENCES players (id) ON DELETE SET NULL,
    code TEXT NOT NULL,
    phone TEXT NOT NULL UNIQUE,
    gifted INTEGER NOT NULL DEFAULT 0,
    friend_shown INTEGER NOT NULL DEFAULT 0,
    host_shown INTEGER NOT NULL DEFAULT 0
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX invitations_of_host ON invitations (host_id);
`;

/**
 * What an invitation has brought stays with its host, also when the friend goes, or goes on with an account that
 * somebody else has invited.
 */
const lastingInvitations = `
  ALTER TABLE invitations RENAME TO earlier_invitations;
  DROP INDEX invitations_of_host;
  CREATE TABLE invitations (
    id TEXT PRIMARY KEY,
    player_id TEXT UNIQUE REFERENCES players (id) ON DELETE SET NULL,
    host_id TEXT REFERENCES players (id) ON DELETE SET NULL,
    code TEXT NOT NULL,
    phone TEXT NOT NULL UNIQUE,
    gifted INTEGER NOT NULL DEFAULT 0,
    friend_shown INTEGER NOT NULL DEFAULT 0,
    host_shown INTEGER NOT NULL DEFAULT 0
  ) STRICT, WITHOUT ROWID;
  INSERT INTO invitations SELECT lower(hex(randomblob(16))), * FROM earlier_invitations;
  DROP TABLE earlier_invitations;
  CREATE INDEX invitations_of_host ON invitations (host_id);
`;

/** The saves held what stones had in them, and soon forgot it. */
const openedStones = `
  CREATE TABLE opened_stones (
    player_id TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    stone_id TEXT NOT NULL,
    answer TEXT NOT NULL,
    PRIMARY KEY (player_id, stone_id)
  ) STRICT, WITHOUT ROWID;
  INSERT INTO opened_stones SELECT players.id, stone.key, json_extract(stone.value, '$.answer')
    FROM players, json_each(players.save, '$.openedStones') AS stone;
  UPDATE players SET save = json_remove(save, '$.openedStones');
`;

/** A friendship that was ended is remembered. Whoever came by an invite is a friend from now on. */
const lastingFriends = `
  ALTER TABLE friends ADD COLUMN ended_at TEXT;
  INSERT OR IGNORE INTO friends
    WITH invited AS (
      SELECT player_id, host_id, players.created_at AS since FROM invitations
        JOIN players ON players.id = player_id WHERE host_id <> player_id
    )
    SELECT player_id, host_id, since, NULL FROM invited
    UNION SELECT host_id, player_id, since, NULL FROM invited;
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

/** Of the stones that were promised for later, only the last one was remembered. */
const stonesOwed = `
  UPDATE players SET save = json_set(save, '$.charge.stonesOwed', 1)
    WHERE json_extract(save, '$.charge.stonePending');
`;

/** Of the first scan at a site only its month is told, and so kept. */
const monthsOfFirstScans = `
  UPDATE records SET value = json_remove(
      json_set(value, '$.firstMonth', substr(json_extract(value, '$.firstAt'), 1, 7)), '$.firstAt')
    WHERE kind = 'visits';
`;

/** A host's look was given again with every friend. It came with the one that she has heard of, if any. */
const oneLookForHosts = `
  ALTER TABLE invitations ADD COLUMN host_got_look INTEGER NOT NULL DEFAULT 0;
  UPDATE invitations SET host_got_look = 1 WHERE id = (
    SELECT id FROM invitations AS other WHERE other.host_id = invitations.host_id AND gifted = 1
      ORDER BY host_shown DESC, id LIMIT 1
  );
`;

/**
 * The phones of players who have deleted everything, and names in kept answers. Whose phone an invitation has
 * come to is known from now on, also when a guest has gone into an account.
 */
const leftovers = `
  UPDATE gifts SET giver_phone = NULL WHERE state <> 'waiting';
  UPDATE answers SET answer =
    json_replace(answer, '$.card.gift.from', NULL, '$.invite.gift.fromName', NULL);
  ALTER TABLE invitations ADD COLUMN phone_of TEXT;
  UPDATE invitations SET phone_of = player_id, phone = iif(player_id IS NULL, id, phone);
`;

/** Spares that were on their way or on a shelf still named the player who had found them, and has gone. */
function forgetFindersGone(database: DatabaseSync): void {
  const players = new Set(
    database
      .prepare('SELECT id FROM players')
      .all()
      .map(({ id }) => id),
  );
  const columns = { players: 'save', spares_away: 'spare', gifts: 'result', trades: 'box' };
  for (const [table, column] of Object.entries(columns)) {
    const put = database.prepare(`UPDATE ${table} SET ${column} = ? WHERE rowid = ?`);
    const rows = database.prepare(`SELECT rowid AS row, ${column} AS old FROM ${table}`);
    for (const { row, old } of rows.all()) {
      const text = String(old ?? '').replace(
        /"(scannerId|fromId)":"([^"]*)"/g,
        (known, field, id) => (players.has(id) ? known : `"${field}":"${nobody}"`),
      );
      if (old !== null && text !== old) put.run(text, row!);
    }
  }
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
  (database) => database.exec(social),
  (database) => database.exec(invites),
  (database) => database.exec(lastingInvitations),
  (database) => database.exec(openedStones),
  (database) => database.exec(lastingFriends),
  (database) => database.exec(stonesOwed),
  (database) => database.exec(monthsOfFirstScans),
  forgetPlaces,
  (database) => database.exec(oneLookForHosts),
  (database) => database.exec(leftovers),
  forgetFindersGone,
];

/** Brings the data of any older version up to this one, or up to a `wanted` one in between. True if there was any. */
export function migrate(database: DatabaseSync, wanted = steps.length): boolean {
  const { user_version: version } = database.prepare('PRAGMA user_version').get() as {
    user_version: number;
  };
  if (version > steps.length) {
    throw new Error('A newer version of the game has written this data. Choose another DATA_DIR.');
  }
  for (const step of steps.slice(version, wanted)) step(database);
  database.exec(`PRAGMA user_version = ${wanted}`);
  return version < wanted;
}
