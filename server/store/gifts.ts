import type { DatabaseSync } from 'node:sqlite';
import type { GiftWay } from '../../src/contract/gifts.ts';

/**
 * A link gift can be opened by anybody with the link. A gift to a friend is bound to them from the
 * start.
 */
export type Gift = {
  id: string;
  /** Only for link gifts. */
  code: string | null;
  way: GiftWay;
  /** Null if the player was deleted, as `receiverId`. */
  giverId: string | null;
  receiverId: string | null;
  /** `ended`: taken back, or the giver was deleted. */
  state: 'waiting' | 'bound' | 'opened' | 'ended';
  sampleId: string;
  taxonId: string;
  giverPhone: string | null;
  createdAt: string;
  /** In the giver's time zone. */
  createdDay: string;
  /** In the receiver's time zone. */
  openedDay: string | null;
  /** Result of opening the gift, as JSON. */
  result: string | null;
  /** True once the giver has seen that the gift was opened. */
  noticeSeen: boolean;
};

export type GiftStore = {
  byId(id: string): Gift | null;
  byCode(code: string): Gift | null;
  /** The latest gift of this spare, except ended ones. */
  ofSample(sampleId: string): Gift | null;
  /** Unopened gifts, oldest first. */
  pendingFrom(playerId: string): Gift[];
  pendingFor(playerId: string): Gift[];
  openedBy(playerId: string): Gift[];
  /** Opened gifts that the giver has not seen yet. */
  unheard(playerId: string): Gift[];
  sentOn(playerId: string, day: string): number;
  openedOn(playerId: string, day: string): number;
  put(gift: Gift): void;
  /** Removes a deleted player's name from gifts that others have opened. */
  forgetFinder(playerId: string): void;
  /** Moves the gifts of a guest to the account. */
  move(fromPlayerId: string, toPlayerId: string): void;
};

type Row = Record<string, string | number | null>;

const toGift = (row: Row | undefined): Gift | null =>
  row
    ? {
        id: String(row.id),
        code: row.code as string | null,
        way: row.way as GiftWay,
        giverId: row.giver_id as string | null,
        receiverId: row.receiver_id as string | null,
        state: row.state as Gift['state'],
        sampleId: String(row.sample_id),
        taxonId: String(row.taxon_id),
        giverPhone: row.giver_phone as string | null,
        createdAt: String(row.created_at),
        createdDay: String(row.created_day),
        openedDay: row.opened_day as string | null,
        result: row.result as string | null,
        noticeSeen: row.notice_seen === 1,
      }
    : null;

export function createGiftStore(database: DatabaseSync): GiftStore {
  const select = (where: string) => {
    const statement = database.prepare(`SELECT * FROM gifts WHERE ${where}`);
    return {
      one: (...values: string[]) => toGift(statement.get(...values) as Row | undefined),
      all: (...values: string[]) =>
        (statement.all(...values) as Row[]).flatMap((row) => toGift(row) ?? []),
    };
  };
  const count = (where: string) => {
    const statement = database.prepare(`SELECT count(*) AS count FROM gifts WHERE ${where}`);
    return (...values: string[]) => Number(statement.get(...values)?.count ?? 0);
  };
  const byId = select('id = ?');
  const byCode = select('code = ?');
  const ofSample = select(`sample_id = ? AND state <> 'ended' ORDER BY created_at DESC LIMIT 1`);
  const pending = `state IN ('waiting', 'bound') ORDER BY created_at`;
  const pendingFrom = select(`giver_id = ? AND ${pending}`);
  const pendingFor = select(`receiver_id = ? AND ${pending}`);
  const openedBy = select(`receiver_id = ? AND state = 'opened'`);
  const unheard = select(
    `giver_id = ? AND state = 'opened' AND notice_seen = 0 ORDER BY created_at`,
  );
  const sentOn = count('giver_id = ? AND created_day = ?');
  const openedOn = count('receiver_id = ? AND opened_day = ?');
  const put = database.prepare(`
    INSERT INTO gifts VALUES
      (:id, :code, :way, :giverId, :receiverId, :state, :sampleId, :taxonId, :giverPhone,
        :createdAt, :createdDay, :openedDay, :result, :noticeSeen)
    ON CONFLICT (id) DO UPDATE SET receiver_id = excluded.receiver_id, state = excluded.state,
      giver_phone = excluded.giver_phone, opened_day = excluded.opened_day,
      result = excluded.result, notice_seen = excluded.notice_seen`);
  const forgetFinder = database.prepare(`UPDATE gifts SET result =
    json_remove(result, '$.sample.scannerId')
    WHERE json_extract(result, '$.sample.scannerId') = ?`);
  const moveGiven = database.prepare('UPDATE gifts SET giver_id = ?2 WHERE giver_id = ?1');
  const moveTaken = database.prepare('UPDATE gifts SET receiver_id = ?2 WHERE receiver_id = ?1');

  return {
    byId: byId.one,
    byCode: byCode.one,
    ofSample: ofSample.one,
    pendingFrom: pendingFrom.all,
    pendingFor: pendingFor.all,
    openedBy: openedBy.all,
    unheard: unheard.all,
    sentOn,
    openedOn,
    put: (gift) => {
      put.run({
        ...gift,
        // Only needed to stop the giver from opening the link on the same phone.
        giverPhone: gift.state === 'waiting' ? gift.giverPhone : null,
        noticeSeen: gift.noticeSeen ? 1 : 0,
      });
    },
    forgetFinder: (playerId) => {
      forgetFinder.run(playerId);
    },
    move: (from, to) => {
      moveGiven.run(from, to);
      moveTaken.run(from, to);
    },
  };
}
