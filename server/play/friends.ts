import type { Friend, FriendAnswer, FriendNeed } from '../../src/contract/gifts.ts';
import { ApiFault } from '../http/apiFault.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import type { Player } from '../store/players.ts';
import { mostPending, mostSentPerDay, returnGift } from './gifts.ts';
import { nameIn } from './names.ts';
import { giftGenus, needOf } from './spares.ts';
import type { Turn } from './turn.ts';

/** What a player could give somebody from the spares in the pouch. */
export function needsOf({ save, lang }: Turn, other: PlayerSave): FriendNeed[] {
  return Object.values(save.creatures).flatMap(({ id: cardId, taxonId, samples }) => {
    const needs = samples.map(({ kind }) => needOf(other, taxonId, kind));
    const level = needs.includes('missing') ? 'missing' : needs.includes('gold') ? 'gold' : null;
    return level ? [{ cardId, genus: giftGenus(taxonId, lang), level }] : [];
  });
}

export const friendsOf = ({ game, player }: Turn): Player[] =>
  game.friends.of(player.id).flatMap((id) => game.players.byId(id) ?? []);

export const friendList = (turn: Turn): Friend[] =>
  friendsOf(turn).map((friend) => ({
    id: friend.id,
    name: nameIn(friend, turn.lang),
    hasNeeds: needsOf(turn, friend.save).length > 0,
  }));

/** Only friends learn anything of one another. */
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
  const needs = needsOf(turn, friend.save);
  const spares = Object.values(turn.save.creatures).filter(({ samples }) => samples.length > 0);
  return {
    id: friend.id,
    name: nameIn(friend, turn.lang),
    needs,
    canGiftOther: spares.length > needs.length,
    limits: giftLimits(turn),
  };
}

/** Ends a friendship. What the player has sent to the friend, and still waits, comes back. */
export function endFriendship(turn: Turn, friendId: string): number {
  const { game, player } = turn;
  friendWith(turn, friendId);
  game.friends.part(player.id, friendId);
  const waiting = game.gifts
    .pendingFrom(player.id)
    .filter(({ receiverId }) => receiverId === friendId);
  for (const gift of waiting) returnGift(turn, gift);
  return waiting.length;
}
