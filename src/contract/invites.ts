import { look } from './looks.ts';
import { flag, id, listOf, number, oneOf, type Read, record, text, word } from './reading.ts';

export const inviteGift = record(() => ({
  id: id.needed,
  /**
   * "host": a friend whom this player invited has found a first card. "friend": this player was
   * invited.
   */
  role: oneOf('host', 'friend').orNew.needed,
  fromName: text.orNull.optional,
  look: look.orNull.optional,
  /** With "friend": the inviting player received a look too. */
  hostGotLook: flag.optional,
}));
export type InviteGift = Read<typeof inviteGift>;

const inviter = record({ name: text.orNull });

export const meInvite = record(() => ({
  hasNew: flag,
  /** `open`: the player can still enter an invite code. */
  redeem: record({ open: flag }),
  invitedBy: inviter.orNull,
  gifts: listOf(inviteGift),
}));
export type MeInvite = Read<typeof meInvite>;

export const inviteAnswer = record(() => ({
  /** For example "ABC-DEF". */
  codeDisplay: word.needed,
  link: word.needed,
  /** The look that each of the two players receives. */
  pair: record({ friend: look.orNull, host: look.orNull }),
  friendsCount: number,
  hasNew: flag,
  name: text.orNull,
}));
export type InviteAnswer = Read<typeof inviteAnswer>;

export type InviteRedeemRequest = { code: string; deviceId?: string };

export const inviteRedeemAnswer = record({
  invitedBy: inviter.optional,
  gift: inviteGift.orNull.optional,
});
export type InviteRedeemAnswer = Read<typeof inviteRedeemAnswer>;
