import type { Friend, FriendAnswer } from '../../src/contract/gifts.ts';
import { HttpError } from '../http/httpError.ts';
import type { Player, PlayerSummary } from '../store/players.ts';
import { mostPending, mostSentPerDay, returnGift } from './gifts.ts';
import { nameIn } from './names.ts';
import type { RequestContext } from './requestContext.ts';
import { giveable } from './spares.ts';

export const friendsOf = ({ game, player }: RequestContext): PlayerSummary[] =>
  game.friends.of(player.id).flatMap((id) => game.players.summaryOf(id) ?? []);

export const friendList = (context: RequestContext): Friend[] =>
  friendsOf(context).map((friend) => ({
    id: friend.id,
    name: nameIn(friend, context.lang),
    hasNeeds: giveable(context, friend.save).needs.length > 0,
  }));

/** Only friends may see each other's data. */
function friendWith({ game, player }: RequestContext, friendId: string): Player {
  const friend = game.friends.are(player.id, friendId) && game.players.byId(friendId);
  if (!friend) throw new HttpError(404, 'FRIEND_NOT_FOUND');
  return friend;
}

export function giftLimits({ game, player, local }: RequestContext) {
  const pending = game.gifts.pendingFrom(player.id).length;
  const sentToday = game.gifts.sentOn(player.id, local.day);
  return {
    pending,
    maxPending: mostPending,
    sentToday,
    maxSentPerDay: mostSentPerDay,
    canGift: !player.guest && pending < mostPending && sentToday < mostSentPerDay,
  };
}

export function friendRecord(context: RequestContext, friendId: string): FriendAnswer {
  const friend = friendWith(context, friendId);
  return {
    id: friend.id,
    name: nameIn(friend, context.lang),
    ...giveable(context, friend.save),
    limits: giftLimits(context),
  };
}

/** Ends a friendship. Gifts that the friend has not opened come back. */
export function endFriendship(context: RequestContext, friendId: string): number {
  const { game, player, now } = context;
  friendWith(context, friendId);
  game.friends.part(player.id, friendId, now.toISOString());
  const waiting = game.gifts
    .pendingFrom(player.id)
    .filter(({ receiverId }) => receiverId === friendId);
  for (const gift of waiting) returnGift(context, gift);
  return waiting.length;
}
