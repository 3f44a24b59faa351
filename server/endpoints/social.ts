import { z } from 'zod';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { cardIn } from '../play/cards.ts';
import { catchUp } from '../play/catchUp.ts';
import { endFriendship, friendList, friendRecord, friendsOf, giftLimits } from '../play/friends.ts';
import {
  claimGift,
  giftByCode,
  hearOfGifts,
  incomingGift,
  myGifts,
  openGift,
  previewOf,
  sendGift,
  takeGiftBack,
} from '../play/gifts.ts';
import { passByShelf, stockShelves } from '../play/inhabitants.ts';
import { nameIn } from '../play/names.ts';
import type { RequestContext } from '../play/requestContext.ts';
import { benefitOfSpare, giftGenus, plainest, sampleRecord } from '../play/spares.ts';
import { studyOf } from '../play/study.ts';
import {
  checkNotTraded,
  incomingTrades,
  makeTrade,
  seeTrade,
  shelfOf,
  shelve,
  shelveState,
  takeOffShelf,
  tradesScreen,
} from '../play/trades.ts';

const viaInstall = { body: { viaInstall: z.literal(true).optional() } };

/**
 * Guests can receive spares, but only accounts can give them. Otherwise a lost phone could give
 * everything away.
 */
function checkSignedIn({ player }: RequestContext): void {
  if (player.guest) throw new HttpError(403, 'LOGIN_REQUIRED');
}

function cardOf({ save }: RequestContext, cardId: string) {
  const card = cardIn(save, save.creatures, cardId);
  if (!card) throw new HttpError(404, 'CARD_NOT_FOUND');
  return card;
}

/** Progress of the study, and the number of samples left after giving one away. */
const studyWithout = (card: Parameters<typeof studyOf>[0]) => {
  const { step, samples, need } = studyOf(card);
  return { step, samples, need, left: Math.max(0, samples - 1) };
};

const shownFriends = 3;

const giftEndpoints = [
  endpoint('GET /v1/me/gifts', (call) => myGifts(catchUp(call))),
  endpoint('GET /v1/me/gifts/stacks/:cardId', (call) => {
    const context = catchUp(call);
    checkSignedIn(context);
    const { game, player } = context;
    const card = cardOf(context, call.params.cardId);
    const away = game.spares.of(player.id).filter(({ taxonId }) => taxonId === card.taxonId);
    const onShelf = away.filter(({ shelvedAt }) => shelvedAt !== null).length;
    const { left, ...study } = studyWithout(card);
    const friends = friendsOf(context).map((friend) => ({
      id: friend.id,
      name: nameIn(friend, context.lang),
      needed: card.samples.some(({ kind }) => benefitOfSpare(friend.save, card.taxonId, kind)),
    }));
    friends.sort((a, b) => Number(b.needed) - Number(a.needed));
    return {
      cardId: card.id,
      genus: giftGenus(context, card.taxonId),
      samples: card.samples.map((sample) => sampleRecord(context, sample)),
      defaultSampleId: plainest(card.samples)?.id ?? null,
      legacyCount: 0,
      waiting: away.length - onShelf,
      onShelf,
      study: { ...study, afterGift: left },
      limits: giftLimits(context),
      friends: friends.slice(0, shownFriends),
      moreFriends: friends.length > shownFriends,
      shelve: shelveState(context, card),
    };
  }),
  endpoint(
    'POST /v1/me/gifts',
    (call) => {
      const context = catchUp(call);
      checkSignedIn(context);
      return sendGift(context, call.body.sampleId, call.body.friendId ?? null);
    },
    { body: { sampleId: z.string(), friendId: z.string().optional() } },
  ),
  endpoint('POST /v1/me/gifts/:giftId/revoke', (call) =>
    takeGiftBack(catchUp(call), call.params.giftId),
  ),
  endpoint('POST /v1/me/gifts/opened/seen', (call) => hearOfGifts(catchUp(call), call.body.ids), {
    body: { ids: z.array(z.string()).optional() },
  }),
  endpoint('GET /v1/me/gifts/in/:giftId', (call) => {
    const context = catchUp(call);
    return previewOf(context, incomingGift(context, call.params.giftId));
  }),
  endpoint(
    'POST /v1/me/gifts/in/:giftId/open',
    (call) => {
      const context = catchUp(call);
      return openGift(context, incomingGift(context, call.params.giftId));
    },
    viaInstall,
  ),
  endpoint('GET /v1/gifts/:code', (call) => {
    const context = catchUp(call);
    return previewOf(context, giftByCode(context, call.params.code));
  }),
  endpoint(
    'POST /v1/gifts/:code/claim',
    (call) => {
      const context = catchUp(call);
      return claimGift(context, giftByCode(context, call.params.code));
    },
    viaInstall,
  ),
  endpoint(
    'POST /v1/gifts/:code/open',
    (call) => {
      const context = catchUp(call);
      return openGift(context, giftByCode(context, call.params.code));
    },
    viaInstall,
  ),
];

const friendEndpoints = [
  endpoint('GET /v1/me/friends', (call) => ({ friends: friendList(catchUp(call)) })),
  endpoint('GET /v1/me/friends/:friendId', (call) =>
    friendRecord(catchUp(call), call.params.friendId),
  ),
  endpoint('POST /v1/me/friends/:friendId/remove', (call) => ({
    returned: endFriendship(catchUp(call), call.params.friendId),
  })),
];

const key = z.string().regex(/^trade-[0-9a-z]+-[0-9a-zA-Z]{14}$/);

const tradeEndpoints = [
  endpoint('GET /v1/me/trades', (call) => {
    const context = catchUp(call);
    stockShelves(context);
    return tradesScreen(context);
  }),
  endpoint('POST /v1/me/trades', (call) => makeTrade(catchUp(call), call.body), {
    body: z.union([
      z.strictObject({ partnerSampleId: z.string(), idempotencyKey: key, sampleId: z.string() }),
      z.strictObject({ partnerSampleId: z.string(), idempotencyKey: key, cardId: z.string() }),
    ]),
  }),
  endpoint('GET /v1/me/trades/incoming', (call) => {
    const context = catchUp(call);
    passByShelf(context);
    return incomingTrades(context);
  }),
  endpoint('POST /v1/me/trades/:tradeId/seen', (call) =>
    seeTrade(catchUp(call), call.params.tradeId),
  ),
  endpoint(
    'GET /v1/me/trades/stacks/:cardId',
    (call) => {
      const context = catchUp(call);
      const { game } = context;
      const card = cardOf(context, call.params.cardId);
      const theirs = game.spares.find(call.query.partnerSampleId ?? '');
      const partner = theirs?.shelvedAt ? game.players.byId(theirs.playerId) : null;
      const shelved = shelfOf(context).filter(({ taxonId }) => taxonId === card.taxonId);
      const spares = [
        ...card.samples.map((sample) => ({ sample, onShelf: false })),
        ...shelved.map(({ sample }) => ({ sample, onShelf: true })),
      ].filter(({ sample }) => !partner || benefitOfSpare(partner.save, card.taxonId, sample.kind));
      const { left, ...study } = studyWithout(card);
      return {
        cardId: card.id,
        genus: giftGenus(context, card.taxonId),
        samples: spares.map(({ sample, onShelf }) => ({
          ...sampleRecord(context, sample),
          onShelf,
        })),
        defaultSampleId: plainest(spares.map(({ sample }) => sample))?.id ?? null,
        study: { ...study, afterTrade: left },
      };
    },
    { query: { partnerSampleId: z.string().optional() } },
  ),
  endpoint('GET /v1/me/trades/shelf', (call) => {
    const context = catchUp(call);
    return {
      items: shelfOf(context).map(({ taxonId, sample, shelvedAt }) => ({
        sampleId: sample.id,
        cardId: context.save.creatures[taxonId]?.id ?? '',
        genus: giftGenus(context, taxonId),
        kind: sample.kind,
        finish: sample.finish,
        shelvedAt: shelvedAt!,
      })),
    };
  }),
  endpoint(
    'POST /v1/me/trades/shelf',
    (call) => {
      const context = catchUp(call);
      if ('sampleId' in call.body) return shelve(context, call.body.sampleId);
      const { taxonId, samples } = cardOf(context, call.body.cardId);
      // The request names no spare, so a repeated one can only be recognised by the creature.
      if (shelfOf(context).some((shelved) => shelved.taxonId === taxonId))
        return { replayed: true };
      const sample = plainest(samples);
      if (!sample) throw new HttpError(409, 'TRADE_NO_SAMPLES');
      return shelve(context, sample.id);
    },
    {
      body: z.union([
        z.strictObject({ sampleId: z.string() }),
        z.strictObject({ cardId: z.string() }),
      ]),
    },
  ),
  endpoint('POST /v1/me/trades/shelf/:sampleId/take', (call) => {
    const context = catchUp(call);
    const { sampleId } = call.params;
    checkNotTraded(context, sampleId);
    return { sampleId, returned: takeOffShelf(context, sampleId) };
  }),
  endpoint('POST /v1/me/trades/shelf/take-all', (call) => {
    const context = catchUp(call);
    const ids = shelfOf(context).map(({ sample }) => sample.id);
    return { returned: ids.filter((id) => takeOffShelf(context, id)) };
  }),
];

export const socialEndpoints = [...giftEndpoints, ...friendEndpoints, ...tradeEndpoints];
