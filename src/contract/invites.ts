import type { Look } from './looks.ts';

export type InviteGift = {
  id: string;
  /** "host": the invited friend has a first card. "friend": the player was invited. */
  role: 'host' | 'friend';
  fromName?: string | null;
  look?: Look | null;
  /** With "friend": the inviting player got a gift too. */
  hostGotLook?: boolean;
};

export type MeInvite = {
  hasNew: boolean;
  /** Open while the player may still enter somebody's code. */
  redeem: { open: boolean };
  invitedBy: { name: string | null } | null;
  gifts: InviteGift[];
};

export type InviteAnswer = {
  /** Such as "ABC-DEF". */
  codeDisplay: string;
  link: string;
  /** What each side receives. */
  pair: { friend: Look | null; host: Look | null };
  friendsCount: number;
  hasNew: boolean;
  name: string | null;
};

export type InviteRedeemRequest = { code: string; deviceId?: string };

export type InviteRedeemAnswer = {
  invitedBy?: { name: string | null };
  gift?: InviteGift | null;
};
