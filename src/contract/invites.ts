import { look } from './looks.ts';
import {
  flag,
  type Infer,
  id,
  listOf,
  nonEmptyText,
  number,
  object,
  oneOf,
  text,
} from './schema.ts';

export const inviteGift = object(() => ({
  id: id.required,
  /**
   * "host": a friend whom this player invited has found a first card. "friend": this player was
   * invited.
   */
  role: oneOf('host', 'friend').orUnknown.required,
  fromName: text.orNull.optional,
  look: look.orNull.optional,
  /** With "friend": the inviting player received a look too. */
  hostGotLook: flag.optional,
}));
export type InviteGift = Infer<typeof inviteGift>;

const inviter = object({ name: text.orNull });

export const meInvite = object(() => ({
  hasNew: flag,
  /** `open`: the player can still enter an invite code. */
  redeem: object({ open: flag }),
  invitedBy: inviter.orNull,
  gifts: listOf(inviteGift),
}));
export type MeInvite = Infer<typeof meInvite>;

export const inviteAnswer = object(() => ({
  /** For example "ABC-DEF". */
  codeDisplay: nonEmptyText.required,
  link: nonEmptyText.required,
  /** The look that each of the two players receives. */
  pair: object({ friend: look.orNull, host: look.orNull }),
  friendsCount: number,
  hasNew: flag,
  name: text.orNull,
}));
export type InviteAnswer = Infer<typeof inviteAnswer>;

export type InviteRedeemRequest = { code: string; deviceId?: string };

export const inviteRedeemAnswer = object({
  invitedBy: inviter.optional,
  gift: inviteGift.orNull.optional,
});
export type InviteRedeemAnswer = Infer<typeof inviteRedeemAnswer>;
