import type { Friend, FriendAnswer } from '../../src/contract/gifts.ts';
import { ApiFault } from '../http/apiFault.ts';
import type { Player, PlayerSummary } from '../store/players.ts';
import { mostPending, mostSentPerDay, returnGift } from './gifts.ts';
import { nameIn } from './names.ts';
import { giveable } from './spares.ts';
import type { Turn } from './turn.ts';

export const friendsOf = ({ game, player }: Turn): PlayerSummary[] =>
  game.friends.of(player.id).flatMap((id) => game.players.summaryOf(id) ?? []);

export const friendList = (turn: Turn): Friend[] =>
  friendsOf(turn).map((friend) => ({
    id: friend.id,
    name: nameIn(friend, turn.lang),
    hasNeeds: giveable(turn, friend.save).needs.length > 0,
  }));

/** Only friends may see each other's data. */
function friendWith({ game, player }: Turn, friendId: string): Player {
  const friend = game.friends.are(player.id, friendId) && game.players.byId(friendId);
  if (!friend) throw new ApiFault(404, 'FRIEND_NOT_FOUND');
  return friend;
}

export function giftLimits({ game, player, local }: Turn) {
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

export function friendRecord(turn: Turn, friendId: string): FriendAnswer {
  const friend = friendWith(turn, friendId);
  return {
    id: friend.id,
    name: nameIn(friend, turn.lang),
    ...giveable(turn, friend.save),
    limits: giftLimits(turn),
  };
}

/** Ends a friendship. Gifts that the friend has not opened come back. */
export function endFriendship(turn: Turn, friendId: string): number {
  const { game, player, now } = turn;
  friendWith(turn, friendId);
  game.friends.part(player.id, friendId, now.toISOString());
  const waiting = game.gifts
    .pendingFrom(player.id)
    .filter(({ receiverId }) => receiverId === friendId);
  for (const gift of waiting) returnGift(turn, gift);
  return waiting.length;
}
