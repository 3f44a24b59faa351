import type { DatabaseSync } from 'node:sqlite';

export type Invitation = {
  id: string;
  /**
   * The invited player. Null if the player was deleted, or signed in to an account with an
   * invitation of its own.
   */
  playerId: string | null;
  /** Null if the player was deleted. */
  hostId: string | null;
  code: string;
  phone: string;
  /** True once the invited player has a first card, which gives both players a look. */
  gifted: boolean;
  /** True if this invitation gave the host the look. Only the first one does. */
  hostGotLook: boolean;
  friendShown: boolean;
  hostShown: boolean;
};

export type InviteStore = {
  /** The player's own invitation code. Created at the first call. */
  codeOf(playerId: string, make: () => string): string;
  hostOf(code: string): string | null;
  hasNew(playerId: string): boolean;
  setNew(playerId: string, hasNew: boolean): void;
  /** The invitation by which the player joined, if any. */
  of(playerId: string): Invitation | null;
  byPhone(phone: string): Invitation | null;
  /** All invitations by this player that were accepted. */
  from(hostId: string): Invitation[];
  put(invitation: Invitation): void;
  /**
   * Moves a guest's invitations to an existing account. Drops the guest's own one if it has not
   * given a look yet.
   */
  move(fromPlayerId: string, toPlayerId: string): void;
  /** Removes a deleted player from the invitation. The host keeps the look. */
  forget(playerId: string): void;
};

type Row = Record<string, string | number | null>;

const toInvitation = (row: Row): Invitation => ({
  id: String(row.id),
  playerId: row.player_id as string | null,
  hostId: row.host_id as string | null,
  code: String(row.code),
  phone: String(row.phone),
  gifted: row.gifted === 1,
  friendShown: row.friend_shown === 1,
  hostShown: row.host_shown === 1,
  hostGotLook: row.host_got_look === 1,
});

export function createInviteStore(database: DatabaseSync): InviteStore {
  const select = (where: string) => {
    const statement = database.prepare(`SELECT * FROM invitations WHERE ${where}`);
    return (value: string) => (statement.all(value) as Row[]).map(toInvitation);
  };
  const [of, byPhone, from] = [select('player_id = ?'), select('phone = ?'), select('host_id = ?')];
  const codeRow = database.prepare('SELECT * FROM invite_codes WHERE player_id = ?');
  const addCode = database.prepare('INSERT OR IGNORE INTO invite_codes VALUES (?, ?, 0)');
  const hostOf = database.prepare('SELECT player_id FROM invite_codes WHERE code = ?');
  const setNew = database.prepare('UPDATE invite_codes SET has_new = ?2 WHERE player_id = ?1');
  const put = database.prepare(`
    INSERT INTO invitations VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?2)
    ON CONFLICT (id) DO UPDATE SET host_id = excluded.host_id, code = excluded.code,
      phone = excluded.phone, gifted = excluded.gifted,
      friend_shown = excluded.friend_shown, host_shown = excluded.host_shown,
      host_got_look = excluded.host_got_look`);
  const end = database.prepare('DELETE FROM invitations WHERE player_id = ? AND gifted = 0');
  const move = database.prepare(
    'UPDATE OR IGNORE invitations SET player_id = ?2 WHERE player_id = ?1',
  );
  const moveHosted = database.prepare('UPDATE invitations SET host_id = ?2 WHERE host_id = ?1');
  const movePhone = database.prepare('UPDATE invitations SET phone_of = ?2 WHERE phone_of = ?1');
  const forgetPhones = database.prepare(
    'UPDATE invitations SET phone = id, phone_of = NULL WHERE phone_of = ?',
  );
  const dropOwn = database.prepare('DELETE FROM invitations WHERE player_id = host_id');
  return {
    codeOf: (playerId, make) => {
      // The random code may already be in use. Then try another.
      while (!codeRow.get(playerId)) addCode.run(playerId, make());
      return String(codeRow.get(playerId)?.code);
    },
    hostOf: (code) => (hostOf.get(code)?.player_id as string | undefined) ?? null,
    hasNew: (playerId) => codeRow.get(playerId)?.has_new === 1,
    setNew: (playerId, hasNew) => {
      setNew.run(playerId, hasNew ? 1 : 0);
    },
    of: (playerId) => of(playerId)[0] ?? null,
    byPhone: (phone) => byPhone(phone)[0] ?? null,
    from,
    put: (invitation) => {
      const { id, playerId, hostId, code, phone, ...rest } = invitation;
      const { gifted, friendShown, hostShown, hostGotLook } = rest;
      const flags = [gifted, friendShown, hostShown, hostGotLook].map(Number);
      put.run(id, playerId, hostId, code, phone, ...flags);
    },
    move: (guestId, accountId) => {
      end.run(guestId);
      move.run(guestId, accountId);
      movePhone.run(guestId, accountId);
      moveHosted.run(guestId, accountId);
      dropOwn.run();
    },
    forget: (playerId) => {
      end.run(playerId);
      forgetPhones.run(playerId);
    },
  };
}
