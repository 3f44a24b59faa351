import { pick } from '../../world/chance.ts';
import type { Ledger } from './ledger.ts';
import type { Player } from './player.ts';

/** Gifts that nobody can open any more lie in the pouch again. */
function takeBack(giver: Ledger, receiver: Ledger): number {
  const back = [...giver.sent].filter(([, { to }]) => to === receiver);
  for (const [id, { taxonId, spare }] of back) {
    giver.sent.delete(id);
    giver.creatures[taxonId]?.spares.push(spare);
  }
  return back.length;
}

export async function endFriendship({ phone, ledger, clock, chance, agree }: Player) {
  const friends = [...ledger.friends];
  if (friends.length === 0) return;
  const friend = pick(friends, chance);
  const params = { friendId: friend.playerId };
  const { returned } = await phone.call('POST /v1/me/friends/:friendId/remove', { params });
  ledger.friends.delete(friend);
  friend.friends.delete(ledger);
  const now = clock.now().getTime();
  ledger.parted.set(friend, now);
  friend.parted.set(ledger, now);
  agree('gifts that come back from a friend', { answer: returned, told: takeBack(ledger, friend) });
  // What they give one another from now on came later.
  await clock.pass(1000);
}

/** The player leaves for good. Others keep what they were given, and get back what was on its way. */
export async function leaveGame({ phone, ledger }: Player, others: Ledger[]): Promise<void> {
  await phone.call('DELETE /v1/me');
  for (const other of others) {
    takeBack(other, ledger);
    other.friends.delete(ledger);
    // An invite has brought nothing before the first card.
    if (Object.keys(ledger.creatures).length === 0) other.invited.delete(ledger);
  }
}

/**
 * Of a player's own gifts, those come back that the same player was to open as a guest. Links wait for somebody else
 * again.
 */
export function moveGifts(givers: Ledger[], guest: Ledger, account: Ledger): void {
  for (const gift of account.sent.values()) if (gift.byLink && gift.to === guest) gift.to = null;
  takeBack(account, guest);
  for (const { sent } of givers) {
    for (const gift of sent.values()) if (gift.to === guest) gift.to = account;
  }
}
