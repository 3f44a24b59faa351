import type {
  InviteAnswer,
  InviteGift,
  InviteRedeemAnswer,
  MeInvite,
} from '../../src/contract/invites.ts';
import { HttpError } from '../http/httpError.ts';
import type { Invitation } from '../store/invites.ts';
import { lookOfCondition } from '../world/looks.ts';
import { countsOf } from './counts.ts';
import { linkOf, newCode } from './gifts.ts';
import { nameOf } from './names.ts';
import { newId, type RequestContext } from './requestContext.ts';
import { giveLook, lookRecord } from './wardrobe.ts';

const openMs = 7 * 24 * 3600 * 1000;
const codeLength = 6;

/** The look that each side gets for an invitation. */
const lookFor = (role: InviteGift['role']) =>
  lookOfCondition(role === 'friend' ? 'inviteFriend' : 'inviteHost');

function lookOf({ save, lang }: RequestContext, role: InviteGift['role']) {
  const rule = lookFor(role);
  return rule && lookRecord(save, rule, lang);
}

const giftId = (role: InviteGift['role'], { id }: Invitation) => `${role}-${id}`;

function giftOf(
  context: RequestContext,
  role: InviteGift['role'],
  invitation: Invitation,
): InviteGift {
  const giver = role === 'friend' ? invitation.hostId : invitation.playerId;
  return {
    id: giftId(role, invitation),
    role,
    fromName: nameOf(context, giver),
    look: lookOf(context, role),
    ...(role === 'friend' && { hostGotLook: invitation.hostGotLook }),
  };
}

/** Gifts that the player has not seen yet. */
function waitingGifts(context: RequestContext): { gift: InviteGift; invitation: Invitation }[] {
  const { game, player } = context;
  const own = game.invites.of(player.id);
  const welcome = own?.gifted && !own.friendShown ? [{ role: 'friend', of: own } as const] : [];
  const thanks = game.invites
    .from(player.id)
    .filter(({ hostGotLook, hostShown }) => hostGotLook && !hostShown)
    .map((of) => ({ role: 'host', of }) as const);
  return [...welcome, ...thanks].map(({ role, of }) => ({
    gift: giftOf(context, role, of),
    invitation: of,
  }));
}

const isOpen = ({ player, now }: RequestContext) =>
  now.getTime() - Date.parse(player.createdAt) < openMs;

export function inviteBlock(context: RequestContext): MeInvite {
  const { game, player } = context;
  const invitation = game.invites.of(player.id);
  return {
    hasNew: game.invites.hasNew(player.id),
    redeem: { open: invitation === null && isOpen(context) },
    invitedBy: invitation && { name: nameOf(context, invitation.hostId) },
    gifts: waitingGifts(context).map(({ gift }) => gift),
  };
}

export function invitePage(context: RequestContext): InviteAnswer {
  const { game, player } = context;
  const code = game.invites.codeOf(player.id, () => newCode(codeLength));
  return {
    codeDisplay: `${code.slice(0, 3)}-${code.slice(3)}`,
    link: linkOf(context, `/i/${code}`),
    pair: { friend: lookOf(context, 'friend'), host: lookOf(context, 'host') },
    friendsCount: game.invites.from(player.id).length,
    hasNew: game.invites.hasNew(player.id),
    name: nameOf(context, player.id),
  };
}

/** Only the first successful invitation gives the host a look. */
function bringsLookTo({ game }: RequestContext, hostId: string | null): boolean {
  const host = hostId === null ? null : game.players.byId(hostId);
  const rule = lookFor('host');
  if (!host || !rule || host.save.looks[rule.id]) return false;
  return !game.invites.from(host.id).some(({ hostGotLook }) => hostGotLook);
}

/**
 * Gives both players their look when the invited one has a first card. The host sees it at the next
 * refresh.
 */
export function welcomeGift(context: RequestContext): InviteGift | null {
  const { game, player } = context;
  const invitation = game.invites.of(player.id);
  if (!invitation || invitation.gifted) return null;
  const hostGotLook = bringsLookTo(context, invitation.hostId);
  const gifted = { ...invitation, gifted: true, hostGotLook };
  game.invites.put(gifted);
  if (gifted.hostId) game.invites.setNew(gifted.hostId, true);
  return giftOf(context, 'friend', gifted);
}

/** Until the gift has been given, players may still enter another code. */
function invitationBy(
  context: RequestContext,
  code: string,
  phone: string | undefined,
): Invitation {
  const { game, player } = context;
  const hostId = game.invites.hostOf(code);
  if (!hostId) throw new HttpError(404, 'INVITE_CODE_NOT_FOUND');
  if (hostId === player.id) throw new HttpError(409, 'INVITE_OWN_CODE');
  const earlier = game.invites.of(player.id);
  if (earlier?.gifted) throw new HttpError(409, 'INVITE_ALREADY_REDEEMED');
  if (!isOpen(context)) throw new HttpError(409, 'INVITE_WINDOW_CLOSED');
  if (!phone) throw new HttpError(400, 'INVITE_DEVICE_REQUIRED');
  const other = game.invites.byPhone(phone);
  if (other && other.id !== earlier?.id) throw new HttpError(409, 'INVITE_DEVICE_ALREADY_GIFTED');
  const flags = { gifted: false, friendShown: false, hostShown: false, hostGotLook: false };
  const id = earlier?.id ?? newId('invitation');
  return { id, playerId: player.id, hostId, code, phone, ...flags };
}

/** Records who invited the player. The same code can be sent again. */
export function redeemInvite(
  context: RequestContext,
  text: string,
  phoneName?: string,
): InviteRedeemAnswer {
  const { game, player, save, now } = context;
  const code = text.toUpperCase();
  if (game.invites.of(player.id)?.code !== code) {
    const invitation = invitationBy(context, code, context.phone ?? phoneName);
    game.invites.put(invitation);
    game.friends.join(player.id, invitation.hostId!, now.toISOString());
    // Players who already have a card get the gift at once.
    if (countsOf(save).creatures > 0) welcomeGift(context);
  }
  const invitation = game.invites.of(player.id)!;
  const isWaiting = invitation.gifted && !invitation.friendShown;
  return {
    invitedBy: { name: nameOf(context, invitation.hostId) },
    gift: isWaiting ? giftOf(context, 'friend', invitation) : null,
  };
}

/** Adds the look to the player's wardrobe after its gift was shown, and puts it on. */
export function keepInviteGift(context: RequestContext, id: string): void {
  const waiting = waitingGifts(context).find(({ gift }) => gift.id === id);
  if (!waiting) return;
  const { gift, invitation } = waiting;
  const shown = gift.role === 'friend' ? { friendShown: true } : { hostShown: true };
  context.game.invites.put({ ...invitation, ...shown });
  const rule = lookFor(gift.role);
  if (!rule || !giveLook(context.save, rule, context.lang)) return;
  context.save.worn[rule.place] = rule.id;
}
