import { pick } from '../../world/chance.ts';
import type { Ledger } from './ledger.ts';
import type { Player } from './player.ts';

/** Returns unopened gifts to the giver's pouch. */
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
  agree('gifts that come back from a friend', {
    response: returned,
    ledger: takeBack(ledger, friend),
  });
  // Later gifts between the two need a later timestamp.
  await clock.pass(1000);
}

/** Deletes the player. Others keep what they received, and get their unopened gifts back. */
export async function leaveGame({ phone, ledger }: Player, others: Ledger[]): Promise<void> {
  await phone.call('DELETE /v1/me');
  for (const other of others) {
    takeBack(other, ledger);
    other.friends.delete(ledger);
    // An invitation counts only after the first card.
    if (Object.keys(ledger.creatures).length === 0) other.invited.delete(ledger);
  }
}

/**
 * After a guest has signed in: returns the account's own gifts to that guest. Links can be opened
 * by others again.
 */
export function moveGifts(givers: Ledger[], guest: Ledger, account: Ledger): void {
  for (const gift of account.sent.values()) if (gift.byLink && gift.to === guest) gift.to = null;
  takeBack(account, guest);
  for (const { sent } of givers) {
    for (const gift of sent.values()) if (gift.to === guest) gift.to = account;
  }
}
