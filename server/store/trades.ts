import type { DatabaseSync } from 'node:sqlite';

/** One player's side of a trade. The partner has a record too. */
export type Trade = {
  id: string;
  playerId: string;
  partnerId: string | null;
  /** The idempotency key. Null for the partner, who did not send the request. */
  key: string | null;
  givenSampleId: string;
  /** In the player's time zone. */
  day: string;
  createdAt: string;
  /** The received box, as JSON. */
  box: string;
  seen: boolean;
};

export type TradeStore = {
  byId(id: string): Trade | null;
  byKey(playerId: string, key: string): Trade | null;
  /** The player's side of the trade in which this spare was given away. */
  ofSample(playerId: string, sampleId: string): Trade | null;
  /** The player's side of a trade that the partner has made, and that brought this spare. */
  broughtBy(playerId: string, sampleId: string): Trade | null;
  of(playerId: string): Trade[];
  unseen(playerId: string): Trade[];
  madeOn(playerId: string, day: string): number;
  put(trade: Trade): void;
  /** The player who trades on this phone, or null. Only one account per phone may trade. */
  phoneOf(phone: string): string | null;
  claimPhone(phone: string, playerId: string): void;
  /** Removes a deleted player's name from spares that others received in trades. */
  forgetFinder(playerId: string): void;
  move(fromPlayerId: string, toPlayerId: string): void;
};

type Row = Record<string, string | number | null>;

const toTrade = (row: Row): Trade => ({
  id: String(row.id),
  playerId: String(row.player_id),
  partnerId: row.partner_id as string | null,
  key: row.key as string | null,
  givenSampleId: String(row.given_sample_id),
  day: String(row.day),
  createdAt: String(row.created_at),
  box: String(row.box),
  seen: row.seen === 1,
});

export function createTradeStore(database: DatabaseSync): TradeStore {
  const select = (where: string) => {
    const statement = database.prepare(`SELECT * FROM trades WHERE ${where}`);
    return (...values: string[]) => (statement.all(...values) as Row[]).map(toTrade);
  };
  const byId = select('id = ?');
  const byKey = select('player_id = ? AND key = ?');
  const ofSample = select('player_id = ? AND given_sample_id = ?');
  const broughtBy = select(`player_id = ? AND key IS NULL AND (partner_id, created_at) IN
    (SELECT player_id, created_at FROM trades WHERE given_sample_id = ?)`);
  const of = select('player_id = ?');
  const unseen = select('player_id = ? AND seen = 0 ORDER BY created_at');
  const madeOn = database.prepare(
    'SELECT count(*) AS count FROM trades WHERE player_id = ? AND day = ? AND key IS NOT NULL',
  );
  const put = database.prepare(`
    INSERT INTO trades VALUES
      (:id, :playerId, :partnerId, :key, :givenSampleId, :day, :createdAt, :box, :seen)
    ON CONFLICT (id) DO UPDATE SET seen = excluded.seen`);
  const phoneOf = database.prepare('SELECT player_id FROM trading_phones WHERE phone = ?');
  const claimPhone = database.prepare('INSERT OR IGNORE INTO trading_phones VALUES (?, ?)');
  const forgetFinder = database.prepare(`UPDATE trades SET box =
    json_remove(box, '$.sample.scannerId')
    WHERE json_extract(box, '$.sample.scannerId') = ?`);
  const movePlayer = database.prepare('UPDATE trades SET player_id = ?2 WHERE player_id = ?1');
  const movePartner = database.prepare('UPDATE trades SET partner_id = ?2 WHERE partner_id = ?1');
  return {
    byId: (id) => byId(id)[0] ?? null,
    byKey: (playerId, key) => byKey(playerId, key)[0] ?? null,
    ofSample: (playerId, sampleId) => ofSample(playerId, sampleId)[0] ?? null,
    broughtBy: (playerId, sampleId) => broughtBy(playerId, sampleId)[0] ?? null,
    of,
    unseen,
    madeOn: (playerId, day) => Number(madeOn.get(playerId, day)?.count ?? 0),
    put: (trade) => {
      put.run({ ...trade, seen: trade.seen ? 1 : 0 });
    },
    phoneOf: (phone) => (phoneOf.get(phone)?.player_id as string | undefined) ?? null,
    claimPhone: (phone, playerId) => {
      claimPhone.run(phone, playerId);
    },
    forgetFinder: (playerId) => {
      forgetFinder.run(playerId);
    },
    move: (from, to) => {
      movePlayer.run(from, to);
      movePartner.run(from, to);
    },
  };
}
