import { z } from 'zod';
import { ApiFault } from '../http/apiFault.ts';
import { endpoint } from '../http/endpoint.ts';
import { cardIn } from '../play/cards.ts';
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
import { giftGenus, needOf, plainest, sampleRecord } from '../play/spares.ts';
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
import type { Turn } from '../play/turn.ts';
import { turnOf } from '../play/turnOf.ts';

const viaInstall = { body: { viaInstall: z.literal(true).optional() } };

/**
 * Guests can receive spares, but only accounts can give them. Otherwise a lost phone could give
 * everything away.
 */
function checkSignedIn({ player }: Turn, retry?: object): void {
  if (player.guest) throw new ApiFault(403, 'LOGIN_REQUIRED', retry && { retry });
}

function cardOf({ save }: Turn, cardId: string) {
  const card = cardIn(save, save.creatures, cardId);
  if (!card) throw new ApiFault(404, 'CARD_NOT_FOUND');
  return card;
}

/** Progress of the study, and the number of samples left after giving one away. */
const studyWithout = (card: Parameters<typeof studyOf>[0]) => {
  const { step, samples, need } = studyOf(card);
  return { step, samples, need, left: Math.max(0, samples - 1) };
};

const shownFriends = 3;

const giftEndpoints = [
  endpoint('GET /v1/me/gifts', (call) => myGifts(turnOf(call))),
  endpoint('GET /v1/me/gifts/stacks/:cardId', (call) => {
    const turn = turnOf(call);
    checkSignedIn(turn);
    const { game, player } = turn;
    const card = cardOf(turn, call.params.cardId);
    const away = game.spares.of(player.id).filter(({ taxonId }) => taxonId === card.taxonId);
    const onShelf = away.filter(({ shelvedAt }) => shelvedAt !== null).length;
    const { left, ...study } = studyWithout(card);
    const friends = friendsOf(turn).map((friend) => ({
      id: friend.id,
      name: nameIn(friend, turn.lang),
      needed: card.samples.some(({ kind }) => needOf(friend.save, card.taxonId, kind)),
    }));
    friends.sort((a, b) => Number(b.needed) - Number(a.needed));
    return {
      cardId: card.id,
      genus: giftGenus(turn, card.taxonId),
      samples: card.samples.map((sample) => sampleRecord(turn, sample)),
      defaultSampleId: plainest(card.samples)?.id ?? null,
      legacyCount: 0,
      waiting: away.length - onShelf,
      onShelf,
      study: { ...study, afterGift: left },
      limits: giftLimits(turn),
      friends: friends.slice(0, shownFriends),
      moreFriends: friends.length > shownFriends,
      shelve: shelveState(turn, card),
    };
  }),
  endpoint(
    'POST /v1/me/gifts',
    (call) => {
      const turn = turnOf(call);
      checkSignedIn(turn);
      return sendGift(turn, call.body.sampleId, call.body.friendId ?? null);
    },
    { body: { sampleId: z.string(), friendId: z.string().optional() } },
  ),
  endpoint('POST /v1/me/gifts/:giftId/revoke', (call) => {
    takeGiftBack(turnOf(call), call.params.giftId);
    return {};
  }),
  endpoint('POST /v1/me/gifts/opened/seen', (call) => hearOfGifts(turnOf(call), call.body.ids), {
    body: { ids: z.array(z.string()).optional() },
  }),
  endpoint('GET /v1/me/gifts/in/:giftId', (call) => {
    const turn = turnOf(call);
    return previewOf(turn, incomingGift(turn, call.params.giftId));
  }),
  endpoint(
    'POST /v1/me/gifts/in/:giftId/open',
    (call) => {
      const turn = turnOf(call);
      return openGift(turn, incomingGift(turn, call.params.giftId));
    },
    viaInstall,
  ),
  endpoint('GET /v1/gifts/:code', (call) => {
    const turn = turnOf(call);
    return previewOf(turn, giftByCode(turn, call.params.code));
  }),
  endpoint(
    'POST /v1/gifts/:code/claim',
    (call) => {
      const turn = turnOf(call);
      return claimGift(turn, giftByCode(turn, call.params.code));
    },
    viaInstall,
  ),
  endpoint(
    'POST /v1/gifts/:code/open',
    (call) => {
      const turn = turnOf(call);
      return openGift(turn, giftByCode(turn, call.params.code));
    },
    viaInstall,
  ),
];

const friendEndpoints = [
  endpoint('GET /v1/me/friends', (call) => ({ friends: friendList(turnOf(call)) })),
  endpoint('GET /v1/me/friends/:friendId', (call) =>
    friendRecord(turnOf(call), call.params.friendId),
  ),
  endpoint('POST /v1/me/friends/:friendId/remove', (call) => ({
    returned: endFriendship(turnOf(call), call.params.friendId),
  })),
];

const key = z.string().regex(/^trade-[0-9a-z]+-[0-9a-zA-Z]{14}$/);

const tradeEndpoints = [
  endpoint('GET /v1/me/trades', (call) => {
    const turn = turnOf(call);
    stockShelves(turn);
    return tradesScreen(turn);
  }),
  endpoint('POST /v1/me/trades', (call) => makeTrade(turnOf(call), call.body), {
    body: z.union([
      z.strictObject({ partnerSampleId: z.string(), idempotencyKey: key, sampleId: z.string() }),
      z.strictObject({ partnerSampleId: z.string(), idempotencyKey: key, cardId: z.string() }),
    ]),
  }),
  endpoint('GET /v1/me/trades/incoming', (call) => {
    const turn = turnOf(call);
    passByShelf(turn);
    return incomingTrades(turn);
  }),
  endpoint('POST /v1/me/trades/:tradeId/seen', (call) =>
    seeTrade(turnOf(call), call.params.tradeId),
  ),
  endpoint(
    'GET /v1/me/trades/stacks/:cardId',
    (call) => {
      const turn = turnOf(call);
      const { game } = turn;
      const card = cardOf(turn, call.params.cardId);
      const theirs = game.spares.find(call.query.partnerSampleId ?? '');
      const partner = theirs?.shelvedAt ? game.players.byId(theirs.playerId) : null;
      const shelved = shelfOf(turn).filter(({ taxonId }) => taxonId === card.taxonId);
      const spares = [
        ...card.samples.map((sample) => ({ sample, onShelf: false })),
        ...shelved.map(({ sample }) => ({ sample, onShelf: true })),
      ].filter(({ sample }) => !partner || needOf(partner.save, card.taxonId, sample.kind));
      const { left, ...study } = studyWithout(card);
      return {
        cardId: card.id,
        genus: giftGenus(turn, card.taxonId),
        samples: spares.map(({ sample, onShelf }) => ({ ...sampleRecord(turn, sample), onShelf })),
        defaultSampleId: plainest(spares.map(({ sample }) => sample))?.id ?? null,
        study: { ...study, afterTrade: left },
      };
    },
    { query: { partnerSampleId: z.string().optional() } },
  ),
  endpoint('GET /v1/me/trades/shelf', (call) => {
    const turn = turnOf(call);
    return {
      items: shelfOf(turn).map(({ taxonId, sample, shelvedAt }) => ({
        sampleId: sample.id,
        cardId: turn.save.creatures[taxonId]?.id ?? '',
        genus: giftGenus(turn, taxonId),
        kind: sample.kind,
        finish: sample.finish,
        shelvedAt: shelvedAt!,
      })),
    };
  }),
  endpoint(
    'POST /v1/me/trades/shelf',
    (call) => {
      const turn = turnOf(call);
      if ('sampleId' in call.body) return shelve(turn, call.body.sampleId);
      const { taxonId, samples } = cardOf(turn, call.body.cardId);
      // The request names no spare, so a repeated one can only be recognised by the creature.
      if (shelfOf(turn).some((shelved) => shelved.taxonId === taxonId)) return { replayed: true };
      const sample = plainest(samples);
      if (!sample) throw new ApiFault(409, 'TRADE_NO_SAMPLES');
      return shelve(turn, sample.id);
    },
    {
      body: z.union([
        z.strictObject({ sampleId: z.string() }),
        z.strictObject({ cardId: z.string() }),
      ]),
    },
  ),
  endpoint('POST /v1/me/trades/shelf/:sampleId/take', (call) => {
    const turn = turnOf(call);
    const { sampleId } = call.params;
    checkNotTraded(turn, sampleId);
    return { sampleId, returned: takeOffShelf(turn, sampleId) };
  }),
  endpoint('POST /v1/me/trades/shelf/take-all', (call) => {
    const turn = turnOf(call);
    const ids = shelfOf(turn).map(({ sample }) => sample.id);
    return { returned: ids.filter((id) => takeOffShelf(turn, id)) };
  }),
];

export const socialEndpoints = [...giftEndpoints, ...friendEndpoints, ...tradeEndpoints];
