import type { Player } from './player.ts';

/** Enters a friend's invitation code, which is possible in the first week. */
export async function enterCode(player: Player, host: Player): Promise<void> {
  const { phone, ledger, agree } = player;
  const { invite } = await phone.call('GET /v1/me');
  if (!invite?.redeem.open || !host.invite) return;
  const { codeDisplay, name } = host.invite;
  const code = codeDisplay.replace('-', '');
  const answer = await phone.call('POST /v1/me/invite/redeem', { body: { code } });
  agree('who has invited a player', { response: answer.invitedBy?.name, host: name });
  ledger.invitedBy = host.ledger;
  host.ledger.invited.add(ledger);
  ledger.friends.add(host.ledger);
  host.ledger.friends.add(ledger);
}

/** Opens the looks from invitations, and checks that each arrives once. */
export async function openInviteGifts({ phone, ledger, agree }: Player): Promise<void> {
  const { invite } = await phone.call('GET /v1/me');
  for (const { id: giftId, look } of invite?.gifts ?? []) {
    await phone.call('POST /v1/me/invite/gifts/:giftId/shown', { params: { giftId } });
    if (!look) continue;
    agree('a look from an invitation is new', {
      owned: ledger.looks.has(look.id),
      expected: false,
    });
    const { looks } = await phone.call('GET /v1/looks');
    const own = looks.find(({ id }) => id === look.id);
    agree("an invite's look", { owned: own?.owned, promised: true });
    ledger.looks.add(look.id);
  }
}
