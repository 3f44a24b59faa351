import { randomInt } from 'node:crypto';
import type {
  GiftOpenAnswer,
  GiftPreviewAnswer,
  GiftReturnSuggest,
  GiftState,
  MyGiftsAnswer,
  SentGift,
} from '../../src/contract/gifts.ts';
import { HttpError } from '../http/httpError.ts';
import type { Gift } from '../store/gifts.ts';
import type { SavedCreature, SavedSample } from '../store/playerSave.ts';
import { nameIn } from './names.ts';
import { receiveSpare } from './receiveCreature.ts';
import { hourOf, newId, type RequestContext } from './requestContext.ts';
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

export const mostPending = 5;
export const mostSentPerDay = 10;
/** Further gifts can only be opened on the next day. */
const mostOpenedPerDay = 3;

const codeLetters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
export const newCode = (length: number): string =>
  Array.from({ length }, () => codeLetters[randomInt(codeLetters.length)]).join('');

/** The state of a gift, as this player sees it. */
function stateFor({ player, phone }: RequestContext, gift: Gift): GiftState {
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

const giverOf = ({ game }: RequestContext, { giverId }: Gift) =>
  giverId === null ? null : game.players.byId(giverId);

export const previewOf = (context: RequestContext, gift: Gift): GiftPreviewAnswer => ({
  id: gift.id,
  code: gift.code,
  way: gift.way,
  state: stateFor(context, gift),
  genus: giftGenus(context, gift.taxonId, context.game.spares.inGift(gift.id)),
  from: nameIn(giverOf(context, gift), context.lang),
});

export function giftByCode({ game }: RequestContext, code: string): Gift {
  const gift = game.gifts.byCode(code.toUpperCase());
  if (!gift) throw new HttpError(404, 'GIFT_NOT_FOUND');
  return gift;
}

/** Throws a 404 if the gift is not for this player. */
export function incomingGift({ game, player }: RequestContext, id: string): Gift {
  const gift = game.gifts.byId(id);
  if (gift?.receiverId !== player.id) throw new HttpError(404, 'GIFT_NOT_FOUND');
  return gift;
}

function refuseOthers(context: RequestContext, gift: Gift): void {
  const refusal = refusals[stateFor(context, gift)];
  if (refusal) throw new HttpError(...refusal);
}

/** Reserves a link gift for the player, who opens it after the first card. */
export function claimGift(
  context: RequestContext,
  gift: Gift,
): { gift: GiftPreviewAnswer; replayed: boolean } {
  refuseOthers(context, gift);
  const replayed = gift.state !== 'waiting';
  if (!replayed) {
    Object.assign(gift, { state: 'bound', receiverId: context.player.id } satisfies Partial<Gift>);
    context.game.gifts.put(gift);
  }
  return { gift: previewOf(context, gift), replayed };
}

type Result = Pick<GiftOpenAnswer, 'outcome' | 'album'> & {
  sample: SavedSample;
  previousFinish: SavedCreature['finish'] | null;
};

const mostSuggested = 3;

/** Creatures that the player could give the friend in return, or null if there are none. */
function returnSuggestion(context: RequestContext, gift: Gift): GiftReturnSuggest | null {
  const friend = giverOf(context, gift);
  if (!friend || !context.game.friends.are(context.player.id, friend.id)) return null;
  const { needs, canGiftOther } = giveable(context, friend.save);
  if (needs.length === 0 && !canGiftOther) return null;
  return {
    friendId: friend.id,
    name: nameIn(friend, context.lang),
    stacks: needs.slice(0, mostSuggested),
    more: Math.max(0, needs.length - mostSuggested),
    canGiftOther,
  };
}

function openedAnswer(context: RequestContext, gift: Gift, replayed: boolean): GiftOpenAnswer {
  const { sample, previousFinish, outcome, album } = JSON.parse(gift.result!) as Result;
  const card = context.save.creatures[gift.taxonId];
  const isForStudy = outcome === 'sample' || outcome === 'brighter';
  return {
    state: 'opened',
    replayed,
    gift: previewOf(context, gift),
    origin: originOf(context, sample),
    outcome,
    album,
    card: card ? { id: card.id, kind: card.kind, finish: card.finish, previousFinish } : null,
    study: card && isForStudy ? studyOf(card) : null,
    returnSuggest: returnSuggestion(context, gift),
  };
}

export function openGift(context: RequestContext, gift: Gift): GiftOpenAnswer {
  const { game, player, local } = context;
  refuseOthers(context, gift);
  if (gift.state === 'opened') return openedAnswer(context, gift, true);
  const spare = game.spares.inGift(gift.id);
  if (!spare) throw new HttpError(410, 'GIFT_GONE');
  const sample = withFinder(spare.sample, gift.giverId);

  if (game.gifts.openedOn(player.id, local.day) >= mostOpenedPerDay) {
    const { gift: held, replayed } = claimGift(context, gift);
    const later = { outcome: 'sample', card: null, study: null, album: null } as const;
    const origin = originOf(context, sample);
    return { state: 'tomorrow', replayed, gift: held, origin, ...later, returnSuggest: null };
  }

  game.spares.remove(spare.sample.id);
  const result: Result = { sample, ...receiveSpare(context, spare, { id: gift.giverId }) };
  Object.assign(gift, {
    state: 'opened',
    receiverId: player.id,
    openedDay: local.day,
    result: JSON.stringify(result),
  } satisfies Partial<Gift>);
  game.gifts.put(gift);
  if (gift.giverId) game.friends.join(player.id, gift.giverId, gift.createdAt);
  return openedAnswer(context, gift, false);
}

/** Links use the host name under which the phone reached the server. */
export const linkOf = ({ site }: RequestContext, path: string): string => `${site}${path}`;

function sentGift(context: RequestContext, gift: Gift): SentGift {
  const { game, lang } = context;
  const sample = game.spares.inGift(gift.id)?.sample;
  const friend = gift.receiverId === null ? null : game.players.byId(gift.receiverId);
  return {
    id: gift.id,
    code: gift.code,
    link: gift.code && linkOf(context, `/g/${gift.code}`),
    status: gift.state === 'waiting' ? 'waiting' : 'bound',
    way: gift.way,
    to: friend && { friendId: friend.id, name: nameIn(friend, lang) },
    createdAt: gift.createdAt,
    sampleId: gift.sampleId,
    kind: sample?.kind ?? 'RECONSTRUCTION',
    finish: sample?.finish ?? 'COMMON',
    genus: giftGenus(context, gift.taxonId),
  };
}

/** Sends a spare as a gift. A repeated request for the same friend returns the same gift. */
export function sendGift(context: RequestContext, sampleId: string, friendId: string | null) {
  const { game, player, save, now, local, phone } = context;
  // The spare may have come back to the pouch. Then it can be given again.
  const earlier = holderOf(save, sampleId) ? null : game.gifts.ofSample(sampleId);
  if (earlier?.giverId === player.id) {
    const isSame = friendId === null ? earlier.way === 'link' : earlier.receiverId === friendId;
    if (isSame) return { gift: sentGift(context, earlier), replayed: true };
  }
  if (friendId !== null && !game.friends.are(player.id, friendId)) {
    throw new HttpError(409, 'GIFT_NOT_FRIEND');
  }
  if (!holderOf(save, sampleId)) {
    const isAway = game.spares.find(sampleId)?.playerId === player.id;
    throw new HttpError(isAway ? 409 : 404, isAway ? 'SAMPLE_NOT_GIFTABLE' : 'SAMPLE_NOT_FOUND');
  }
  if (game.gifts.pendingFrom(player.id).length >= mostPending) {
    throw new HttpError(409, 'GIFT_PENDING_LIMIT');
  }
  if (game.gifts.sentOn(player.id, local.day) >= mostSentPerDay) {
    throw new HttpError(409, 'GIFT_DAILY_LIMIT');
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
  return { gift: sentGift(context, gift), replayed: false };
}

/** Ends an unopened gift, and returns its spare to the giver. */
export function returnGift({ game }: RequestContext, gift: Gift): void {
  const spare = game.spares.inGift(gift.id);
  const giver = gift.giverId === null ? null : game.players.byId(gift.giverId);
  gift.state = 'ended';
  game.gifts.put(gift);
  if (!spare) return;
  game.spares.remove(spare.sample.id);
  if (giver) putSpareBack(giver.save, gift.taxonId, spare);
}

export function takeGiftBack(context: RequestContext, giftId: string): void {
  const gift = context.game.gifts.byId(giftId);
  if (gift?.giverId !== context.player.id) throw new HttpError(404, 'GIFT_NOT_FOUND');
  if (gift.state === 'opened') throw new HttpError(409, 'GIFT_ALREADY_OPENED');
  if (gift.state !== 'ended') returnGift(context, gift);
}

export function myGifts(context: RequestContext): MyGiftsAnswer {
  const { game, player, local, lang } = context;
  const readyNow = game.gifts.openedOn(player.id, local.day) < mostOpenedPerDay;
  return {
    pending: game.gifts.pendingFrom(player.id).map((gift) => sentGift(context, gift)),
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

export function hearOfGifts({ game, player }: RequestContext, ids: string[] | undefined): void {
  for (const gift of game.gifts.unheard(player.id)) {
    if (!ids || ids.includes(gift.id)) game.gifts.put({ ...gift, noticeSeen: true });
  }
}

/** Before a player is deleted: returns the unopened gifts from and to this player. */
export function endGiftsOf(context: RequestContext): void {
  const { game, player } = context;
  for (const gift of [...game.gifts.pendingFrom(player.id), ...game.gifts.pendingFor(player.id)]) {
    returnGift(context, gift);
  }
}

/**
 * A guest who signs in may turn out to be the giver. A gift to a friend is returned; a link can be
 * used by somebody else.
 */
export function returnOwnGifts(context: RequestContext): void {
  const { game, player } = context;
  for (const gift of game.gifts.pendingFor(player.id)) {
    if (gift.giverId !== player.id) continue;
    if (gift.way === 'link') game.gifts.put({ ...gift, state: 'waiting', receiverId: null });
    else returnGift(context, gift);
  }
}
