import { randomInt } from 'node:crypto';
import type {
  GiftOpenAnswer,
  GiftPreviewAnswer,
  GiftReturnSuggest,
  GiftState,
  MyGiftsAnswer,
  SentGift,
} from '../../src/contract/gifts.ts';
import { ApiFault } from '../http/apiFault.ts';
import type { Gift } from '../store/gifts.ts';
import type { SavedCreature, SavedSample } from '../store/playerSave.ts';
import { receiveSpare } from './arrivals.ts';
import { nameIn } from './names.ts';
import {
  giftGenus,
  giveable,
  holderOf,
  originOf,
  putSpareBack,
  takeSpare,
  withFinder,
} from './spares.ts';
import { studyOf } from './study.ts';
import { hourOf, newId, type Turn } from './turn.ts';

export const mostPending = 5;
export const mostSentPerDay = 10;
/** Further gifts can only be opened on the next day. */
const mostOpenedPerDay = 3;

const codeLetters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
export const newCode = (length: number): string =>
  Array.from({ length }, () => codeLetters[randomInt(codeLetters.length)]).join('');

/** The state of a gift, as this player sees it. */
function stateFor({ player, phone }: Turn, gift: Gift): GiftState {
  if (gift.state === 'ended') return 'gone';
  if (gift.giverId === player.id) return 'own';
  const isReceiver = gift.receiverId === player.id;
  if (gift.state === 'opened') return isReceiver ? 'openedByYou' : 'taken';
  if (gift.state === 'bound') return isReceiver ? 'boundToYou' : 'taken';
  return phone !== null && phone === gift.giverPhone ? 'samePhone' : 'waiting';
}

const refusals: Partial<Record<GiftState, [status: number, code: string]>> = {
  own: [403, 'GIFT_OWN'],
  samePhone: [403, 'GIFT_SAME_DEVICE'],
  taken: [409, 'GIFT_TAKEN'],
  gone: [410, 'GIFT_GONE'],
};

const giverOf = ({ game }: Turn, { giverId }: Gift) =>
  giverId === null ? null : game.players.byId(giverId);

export const previewOf = (turn: Turn, gift: Gift): GiftPreviewAnswer => ({
  id: gift.id,
  code: gift.code,
  way: gift.way,
  state: stateFor(turn, gift),
  genus: giftGenus(turn, gift.taxonId, turn.game.spares.inGift(gift.id)),
  from: nameIn(giverOf(turn, gift), turn.lang),
});

export function giftByCode({ game }: Turn, code: string): Gift {
  const gift = game.gifts.byCode(code.toUpperCase());
  if (!gift) throw new ApiFault(404, 'GIFT_NOT_FOUND');
  return gift;
}

/** A gift to this player. For everybody else it does not exist. */
export function incomingGift({ game, player }: Turn, id: string): Gift {
  const gift = game.gifts.byId(id);
  if (gift?.receiverId !== player.id) throw new ApiFault(404, 'GIFT_NOT_FOUND');
  return gift;
}

function refuseOthers(turn: Turn, gift: Gift): void {
  const refusal = refusals[stateFor(turn, gift)];
  if (refusal) throw new ApiFault(...refusal);
}

/** Reserves a link gift for the player, who opens it after the first card. */
export function claimGift(turn: Turn, gift: Gift): { gift: GiftPreviewAnswer; replayed: boolean } {
  refuseOthers(turn, gift);
  const replayed = gift.state !== 'waiting';
  if (!replayed) {
    Object.assign(gift, { state: 'bound', receiverId: turn.player.id } satisfies Partial<Gift>);
    turn.game.gifts.put(gift);
  }
  return { gift: previewOf(turn, gift), replayed };
}

type Result = Pick<GiftOpenAnswer, 'outcome' | 'album'> & {
  sample: SavedSample;
  previousFinish: SavedCreature['finish'] | null;
};

const mostSuggested = 3;

/** Creatures that the player could give the friend in return, or null if there are none. */
function returnSuggestion(turn: Turn, gift: Gift): GiftReturnSuggest | null {
  const friend = giverOf(turn, gift);
  if (!friend || !turn.game.friends.are(turn.player.id, friend.id)) return null;
  const { needs, canGiftOther } = giveable(turn, friend.save);
  if (needs.length === 0 && !canGiftOther) return null;
  return {
    friendId: friend.id,
    name: nameIn(friend, turn.lang),
    stacks: needs.slice(0, mostSuggested),
    more: Math.max(0, needs.length - mostSuggested),
    canGiftOther,
  };
}

function openedAnswer(turn: Turn, gift: Gift, replayed: boolean): GiftOpenAnswer {
  const { sample, previousFinish, outcome, album } = JSON.parse(gift.result!) as Result;
  const card = turn.save.creatures[gift.taxonId];
  const isForStudy = outcome === 'sample' || outcome === 'brighter';
  return {
    state: 'opened',
    replayed,
    gift: previewOf(turn, gift),
    origin: originOf(turn, sample),
    outcome,
    album,
    card: card ? { id: card.id, kind: card.kind, finish: card.finish, previousFinish } : null,
    study: card && isForStudy ? studyOf(card) : null,
    returnSuggest: returnSuggestion(turn, gift),
  };
}

export function openGift(turn: Turn, gift: Gift): GiftOpenAnswer {
  const { game, player, local } = turn;
  refuseOthers(turn, gift);
  if (gift.state === 'opened') return openedAnswer(turn, gift, true);
  const spare = game.spares.inGift(gift.id);
  if (!spare) throw new ApiFault(410, 'GIFT_GONE');
  const sample = withFinder(spare.sample, gift.giverId);

  if (game.gifts.openedOn(player.id, local.day) >= mostOpenedPerDay) {
    const { gift: held, replayed } = claimGift(turn, gift);
    const later = { outcome: 'sample', card: null, study: null, album: null } as const;
    const origin = originOf(turn, sample);
    return { state: 'tomorrow', replayed, gift: held, origin, ...later, returnSuggest: null };
  }

  game.spares.remove(spare.sample.id);
  const result: Result = { sample, ...receiveSpare(turn, spare, { id: gift.giverId }) };
  Object.assign(gift, {
    state: 'opened',
    receiverId: player.id,
    openedDay: local.day,
    result: JSON.stringify(result),
  } satisfies Partial<Gift>);
  game.gifts.put(gift);
  if (gift.giverId) game.friends.join(player.id, gift.giverId, gift.createdAt);
  return openedAnswer(turn, gift, false);
}

/** Links use the host name under which the phone reached the server. */
export const linkOf = ({ site }: Turn, path: string): string => `${site}${path}`;

function sentGift(turn: Turn, gift: Gift): SentGift {
  const { game, lang } = turn;
  const sample = game.spares.inGift(gift.id)?.sample;
  const friend = gift.receiverId === null ? null : game.players.byId(gift.receiverId);
  return {
    id: gift.id,
    code: gift.code,
    link: gift.code && linkOf(turn, `/g/${gift.code}`),
    status: gift.state === 'waiting' ? 'waiting' : 'bound',
    way: gift.way,
    to: friend && { friendId: friend.id, name: nameIn(friend, lang) },
    createdAt: gift.createdAt,
    sampleId: gift.sampleId,
    kind: sample?.kind ?? 'RECONSTRUCTION',
    finish: sample?.finish ?? 'COMMON',
    genus: giftGenus(turn, gift.taxonId),
  };
}

/** Sends a spare as a gift. A repeated request for the same friend returns the same gift. */
export function sendGift(turn: Turn, sampleId: string, friendId: string | null) {
  const { game, player, save, now, local, phone } = turn;
  // The spare may have come back to the pouch. Then it can be given again.
  const earlier = holderOf(save, sampleId) ? null : game.gifts.ofSample(sampleId);
  if (earlier?.giverId === player.id) {
    const isSame = friendId === null ? earlier.way === 'link' : earlier.receiverId === friendId;
    if (isSame) return { gift: sentGift(turn, earlier), replayed: true };
  }
  if (friendId !== null && !game.friends.are(player.id, friendId)) {
    throw new ApiFault(409, 'GIFT_NOT_FRIEND');
  }
  if (!holderOf(save, sampleId)) {
    const isAway = game.spares.find(sampleId)?.playerId === player.id;
    throw new ApiFault(isAway ? 409 : 404, isAway ? 'SAMPLE_NOT_GIFTABLE' : 'SAMPLE_NOT_FOUND');
  }
  if (game.gifts.pendingFrom(player.id).length >= mostPending) {
    throw new ApiFault(409, 'GIFT_PENDING_LIMIT');
  }
  if (game.gifts.sentOn(player.id, local.day) >= mostSentPerDay) {
    throw new ApiFault(409, 'GIFT_DAILY_LIMIT');
  }
  const { taxonId, ...spare } = takeSpare(save, sampleId)!;
  const gift: Gift = {
    id: newId('gift'),
    code: friendId === null ? newCode(8) : null,
    way: friendId === null ? 'link' : 'inGame',
    giverId: player.id,
    receiverId: friendId,
    state: friendId === null ? 'waiting' : 'bound',
    sampleId,
    taxonId,
    giverPhone: phone,
    createdAt: now.toISOString(),
    createdDay: local.day,
    openedDay: null,
    result: null,
    noticeSeen: false,
  };
  game.gifts.put(gift);
  game.spares.add({ ...spare, playerId: player.id, taxonId, giftId: gift.id, shelvedAt: null });
  return { gift: sentGift(turn, gift), replayed: false };
}

/** Ends an unopened gift, and returns its spare to the giver. */
export function returnGift({ game }: Turn, gift: Gift): void {
  const spare = game.spares.inGift(gift.id);
  const giver = gift.giverId === null ? null : game.players.byId(gift.giverId);
  gift.state = 'ended';
  game.gifts.put(gift);
  if (!spare) return;
  game.spares.remove(spare.sample.id);
  if (giver) putSpareBack(giver.save, gift.taxonId, spare);
}

export function takeGiftBack(turn: Turn, giftId: string): void {
  const gift = turn.game.gifts.byId(giftId);
  if (gift?.giverId !== turn.player.id) throw new ApiFault(404, 'GIFT_NOT_FOUND');
  if (gift.state === 'opened') throw new ApiFault(409, 'GIFT_ALREADY_OPENED');
  if (gift.state !== 'ended') returnGift(turn, gift);
}

export function myGifts(turn: Turn): MyGiftsAnswer {
  const { game, player, local, lang } = turn;
  const readyNow = game.gifts.openedOn(player.id, local.day) < mostOpenedPerDay;
  return {
    pending: game.gifts.pendingFrom(player.id).map((gift) => sentGift(turn, gift)),
    incoming: game.gifts.pendingFor(player.id).map(({ id, code, createdAt }) => ({
      id,
      code,
      createdAt: hourOf(createdAt).toISOString(),
      readyNow,
    })),
    opened: game.gifts.unheard(player.id).map((gift) => {
      const friend = gift.receiverId === null ? null : game.players.byId(gift.receiverId);
      const isFriend = friend !== null && game.friends.are(player.id, friend.id);
      return {
        id: gift.id,
        // The app opens the friend's page with this id. Only friends may see it.
        friend: { id: isFriend ? friend.id : null, name: nameIn(friend, lang) },
        outcome: (JSON.parse(gift.result!) as Result).outcome,
      };
    }),
  };
}

export function hearOfGifts({ game, player }: Turn, ids: string[] | undefined): void {
  for (const gift of game.gifts.unheard(player.id)) {
    if (!ids || ids.includes(gift.id)) game.gifts.put({ ...gift, noticeSeen: true });
  }
}

/** Before a player is deleted: returns the unopened gifts from and to this player. */
export function endGiftsOf(turn: Turn): void {
  const { game, player } = turn;
  for (const gift of [...game.gifts.pendingFrom(player.id), ...game.gifts.pendingFor(player.id)]) {
    returnGift(turn, gift);
  }
}

/**
 * A guest who signs in may turn out to be the giver. A gift to a friend is returned; a link can be
 * used by somebody else.
 */
export function returnOwnGifts(turn: Turn): void {
  const { game, player } = turn;
  for (const gift of game.gifts.pendingFor(player.id)) {
    if (gift.giverId !== player.id) continue;
    if (gift.way === 'link') game.gifts.put({ ...gift, state: 'waiting', receiverId: null });
    else returnGift(turn, gift);
  }
}
