import type { ShelveState } from '../../src/contract/gifts.ts';
import type {
  IncomingTradesAnswer,
  TradeBlock,
  TradeBlocked,
  TradeBox,
  TradeMadeAnswer,
  TradePair,
  TradeRequest,
  TradeStatus,
  TradesScreenAnswer,
} from '../../src/contract/trades.ts';
import { HttpError } from '../http/httpError.ts';
import { tradeReceived } from '../push/messages.ts';
import type { PlayerSave, SavedCreature, SavedSample } from '../store/playerSave.ts';
import type { Player, PlayerSummary } from '../store/players.ts';
import type { Spare, SpareAway } from '../store/sparesAway.ts';
import type { Trade } from '../store/trades.ts';
import { nameIn, nameOf } from './names.ts';
import { receiveSpare } from './receiveCreature.ts';
import { contextForPlayer, newId, type RequestContext } from './requestContext.ts';
import {
  benefitOfSpare,
  giftGenus,
  holderOf,
  originOf,
  plainest,
  putSpareBack,
  takeSpare,
  withFinder,
} from './spares.ts';

const daysBeforeTrading = 3;
const tradesPerDay = 3;
const shelfSize = 10;
/** Maximum number of spares on other players' shelves to search, latest first. */
const mostLookedAt = 300;
const mostPairs = 100;

export const shelfOf = ({ game, player }: RequestContext): SpareAway[] =>
  game.spares.of(player.id).filter(({ shelvedAt }) => shelvedAt !== null);

export function tradeStatus(context: RequestContext): TradeStatus {
  const { game, player, save, local, phone } = context;
  const days = save.met.days?.length ?? 0;
  const used = game.trades.madeOn(player.id, local.day);
  const owner = phone && game.trades.phoneOf(phone);
  return {
    signedIn: !player.guest,
    fieldDays: { days, need: daysBeforeTrading, left: Math.max(0, daysBeforeTrading - days) },
    device: owner ? (owner === player.id ? 'mine' : 'taken') : 'free',
    today: { used, max: tradesPerDay, left: Math.max(0, tradesPerDay - used) },
    shelf: { count: shelfOf(context).length, max: shelfSize },
  };
}

export function tradeBlocked({
  signedIn,
  fieldDays,
  device,
  today,
}: TradeStatus): TradeBlocked | null {
  if (!signedIn) return 'login';
  if (fieldDays.days < fieldDays.need) return 'early';
  if (device === 'taken') return 'device';
  return today.left === 0 ? 'limit' : null;
}

/** Whether a spare of the creature may go onto the shelf, and if not, why. */
export function shelveState(context: RequestContext, { samples }: SavedCreature): ShelveState {
  const status = tradeStatus(context);
  const blocked = tradeBlocked(status);
  if (blocked && blocked !== 'limit') return { allowed: false, reason: blocked };
  if (status.shelf.count >= status.shelf.max) return { allowed: false, reason: 'full' };
  return samples.length > 0 ? { allowed: true, reason: null } : { allowed: false, reason: 'none' };
}

export function tradeBlock(context: RequestContext): TradeBlock {
  const status = tradeStatus(context);
  const blocked = tradeBlocked(status);
  return { ...status, blocked, pairs: blocked ? null : tradePairs(context).length };
}

const blockFaults: Record<TradeBlocked, [status: number, code: string]> = {
  login: [403, 'LOGIN_REQUIRED'],
  early: [409, 'TRADE_TOO_EARLY'],
  device: [409, 'TRADE_DEVICE_TAKEN'],
  limit: [409, 'TRADE_LIMIT'],
};

function checkTrading(context: RequestContext, ...allowed: TradeBlocked[]): void {
  const status = tradeStatus(context);
  const blocked = tradeBlocked(status);
  if (!blocked || allowed.includes(blocked)) return;
  throw new HttpError(...blockFaults[blocked], { daysLeft: status.fieldDays.left });
}

/** Creatures that the player could give the partner, from the pouch or from the shelf. */
function offersFor(
  context: RequestContext,
  partner: PlayerSummary['save'],
): { taxonId: string; onShelf: boolean }[] {
  const inPouch = Object.values(context.save.creatures).flatMap(({ taxonId, samples }) =>
    samples.some(({ kind }) => benefitOfSpare(partner, taxonId, kind))
      ? [{ taxonId, onShelf: false }]
      : [],
  );
  const shelved = shelfOf(context).flatMap(({ taxonId, sample }) =>
    benefitOfSpare(partner, taxonId, sample.kind) ? [{ taxonId, onShelf: true }] : [],
  );
  return [
    ...inPouch,
    ...shelved.filter((one) => !inPouch.some((two) => two.taxonId === one.taxonId)),
  ];
}

/** Friends first, then other players, then simulated ones. */
function byPartner({ game, player }: RequestContext) {
  const rank = ({ playerId }: SpareAway) => {
    if (game.friends.are(player.id, playerId)) return 0;
    return game.players.summaryOf(playerId)?.googleSub ? 1 : 2;
  };
  return (one: SpareAway, other: SpareAway) => rank(one) - rank(other);
}

function tradePairs(context: RequestContext): TradePair[] {
  const { game, player, save, lang } = context;
  const taken = new Set<string>();
  const offered = game.spares.onShelves(player.id, mostLookedAt).sort(byPartner(context));
  return offered.flatMap((theirs): TradePair[] => {
    const need = benefitOfSpare(save, theirs.taxonId, theirs.sample.kind);
    const partner = game.players.summaryOf(theirs.playerId);
    if (!need || !partner || taken.has(theirs.taxonId)) return [];
    const [mine] = offersFor(context, partner.save);
    const cardId = mine && save.creatures[mine.taxonId]?.id;
    if (!mine || !cardId) return [];
    taken.add(theirs.taxonId);
    return [
      {
        partnerSampleId: theirs.sample.id,
        mine: { cardId, genus: giftGenus(context, mine.taxonId), onShelf: mine.onShelf },
        theirs: {
          genus: giftGenus(context, theirs.taxonId, theirs),
          kind: theirs.sample.kind,
          outcome: need === 'missing' ? 'newCard' : 'gold',
        },
        partner: { name: nameIn(partner, lang), friend: game.friends.are(player.id, partner.id) },
      },
    ];
  });
}

export function tradesScreen(context: RequestContext): TradesScreenAnswer {
  const status = tradeStatus(context);
  const blocked = tradeBlocked(status);
  const pairs = blocked && blocked !== 'limit' ? [] : tradePairs(context);
  const repeats = Object.values(context.save.creatures).map(({ samples }) => samples.length);
  return {
    pairs: pairs.slice(0, mostPairs),
    total: pairs.length,
    blocked,
    status,
    onShelvesNow: context.game.spares.countOnShelves(),
    repeats: repeats.reduce((sum, count) => sum + count, 0),
  };
}

/** Puts a spare onto the shelf. Does nothing if it is already there. */
export function shelve(context: RequestContext, sampleId: string): { replayed: boolean } {
  const { game, player, save, now, phone } = context;
  const away = game.spares.find(sampleId);
  if (away?.playerId === player.id) {
    if (away.shelvedAt) return { replayed: true };
    throw new HttpError(409, 'SAMPLE_GIFT_RESERVED');
  }
  checkTrading(context, 'limit');
  if (shelfOf(context).length >= shelfSize) throw new HttpError(409, 'TRADE_SHELF_FULL');
  const taken = takeSpare(save, sampleId);
  if (!taken) throw new HttpError(404, 'SAMPLE_NOT_FOUND');
  if (phone) game.trades.claimPhone(phone, player.id);
  const { taxonId, ...spare } = taken;
  const shelvedAt = now.toISOString();
  game.spares.add({ ...spare, playerId: player.id, taxonId, giftId: null, shelvedAt });
  return { replayed: false };
}

export function takeOffShelf(context: RequestContext, sampleId: string): boolean {
  const { game, player, save } = context;
  const away = game.spares.find(sampleId);
  if (away?.playerId !== player.id || !away.shelvedAt) return false;
  game.spares.remove(sampleId);
  putSpareBack(save, away.taxonId, away);
  return true;
}

type Box = Pick<TradeBox, 'id' | 'createdAt' | 'outcome' | 'album'> & {
  taxonId: string;
  gaveTaxonId: string;
  sample: SavedSample;
};

/** Builds the names now, in the language of the player who opens the box. */
function boxOf(context: RequestContext, trade: Trade): TradeBox {
  const { save } = context;
  const { taxonId, gaveTaxonId, sample, ...box } = JSON.parse(trade.box) as Box;
  const card = save.creatures[taxonId];
  return {
    ...box,
    from: nameOf(context, trade.partnerId),
    origin: originOf(context, sample),
    genus: giftGenus(context, taxonId),
    gave: { name: giftGenus(context, gaveTaxonId).name },
    card: card ? { id: card.id, kind: card.kind, finish: card.finish } : null,
  };
}

/** Carries out one side of a trade, and stores the box that this player will open. */
function receiveInTrade(
  context: RequestContext,
  partner: Player,
  received: Spare & { taxonId: string },
  gave: Spare & { taxonId: string },
  made: Pick<Trade, 'key' | 'createdAt'>,
): Trade {
  const { game, player, local, now } = context;
  const { taxonId, sample } = received;
  const brought = receiveSpare(context, received, { id: partner.id, way: 'trade' });
  const id = newId('trade');
  const box: Box = {
    id,
    createdAt: now.toISOString(),
    taxonId,
    gaveTaxonId: gave.taxonId,
    sample: withFinder(sample, partner.id),
    outcome: brought.outcome === 'newCard' ? 'newCard' : 'gold',
    album: brought.album,
  };
  const trade: Trade = {
    id,
    playerId: player.id,
    partnerId: partner.id,
    ...made,
    givenSampleId: gave.sample.id,
    day: local.day,
    box: JSON.stringify(box),
    // False for both players: the app may lose the response before the box was opened.
    seen: false,
  };
  game.trades.put(trade);
  return trade;
}

/** The spare that the player gives: the requested one, or the plainest that the partner needs. */
function mySample(
  context: RequestContext,
  request: TradeRequest,
  partner: PlayerSave,
): SavedSample {
  const { save } = context;
  const spares = (card: SavedCreature) => [
    ...card.samples,
    ...shelfOf(context).flatMap(({ taxonId, sample }) =>
      taxonId === card.taxonId ? [sample] : [],
    ),
  ];
  const cards = Object.values(save.creatures);
  if ('sampleId' in request) {
    const sample = cards.flatMap(spares).find(({ id }) => id === request.sampleId);
    if (sample) return sample;
    const isGift = context.game.spares.find(request.sampleId)?.playerId === context.player.id;
    throw new HttpError(isGift ? 409 : 404, isGift ? 'SAMPLE_GIFT_RESERVED' : 'SAMPLE_NOT_FOUND');
  }
  const card = cards.find(({ id }) => id === request.cardId);
  if (!card) throw new HttpError(404, 'CARD_NOT_FOUND');
  const wanted = spares(card).filter(({ kind }) => benefitOfSpare(partner, card.taxonId, kind));
  const sample = plainest(wanted);
  if (!sample) throw new HttpError(409, 'TRADE_NO_SAMPLES');
  return sample;
}

/**
 * Throws if the spare was given away in a trade. The error contains the id, so that the app can
 * show the trade's box.
 */
export function checkNotTraded({ game, player, save }: RequestContext, sampleId: string): void {
  const traded = game.trades.ofSample(player.id, sampleId);
  const isBack = holderOf(save, sampleId) ?? game.spares.find(sampleId)?.playerId === player.id;
  if (traded && !isBack) throw new HttpError(409, 'SAMPLE_TRADED', { tradeId: traded.id });
}

/**
 * Trades a spare for one on another player's shelf. The same idempotency key returns the same
 * trade.
 */
export function makeTrade(context: RequestContext, request: TradeRequest): TradeMadeAnswer {
  const { game, player, save, phone } = context;
  const told = (trade: Trade, replayed: boolean): TradeMadeAnswer => ({
    box: boxOf(context, trade),
    morePairs: tradeBlocked(tradeStatus(context)) === null && tradePairs(context).length > 0,
    replayed,
  });
  const earlier = game.trades.byKey(player.id, request.idempotencyKey);
  if (earlier) return told(earlier, true);

  // The partner may have made a trade first: with the same two spares, or with another one for the
  // same spare.
  if ('sampleId' in request) checkNotTraded(context, request.sampleId);
  const brought = game.trades.broughtBy(player.id, request.partnerSampleId);
  if (brought && !brought.seen) throw new HttpError(409, 'SAMPLE_TRADED', { tradeId: brought.id });
  checkTrading(context);
  const theirs = game.spares.find(request.partnerSampleId);
  const partner = theirs?.shelvedAt ? game.players.byId(theirs.playerId) : null;
  if (!theirs || !partner || partner.id === player.id) throw new HttpError(409, 'TRADE_PAIR_TAKEN');
  const sample = mySample(context, request, partner.save);
  takeOffShelf(context, sample.id);
  const mine = takeSpare(save, sample.id);
  if (!mine) throw new HttpError(404, 'SAMPLE_NOT_FOUND');
  const isFair =
    benefitOfSpare(save, theirs.taxonId, theirs.sample.kind) &&
    benefitOfSpare(partner.save, mine.taxonId, sample.kind);
  if (!isFair) throw new HttpError(409, 'TRADE_NOT_NEEDED');

  game.spares.remove(theirs.sample.id);
  if (phone) game.trades.claimPhone(phone, player.id);
  // Both sides store the same exact time, which identifies them as one trade. Only the player who
  // made it receives that time.
  const createdAt = context.now.toISOString();
  const { idempotencyKey: key } = request;
  receiveInTrade(contextForPlayer(context, partner), player, mine, theirs, {
    key: null,
    createdAt,
  });
  game.pushes.send(partner.save.pushTokens, tradeReceived);
  return told(receiveInTrade(context, partner, theirs, mine, { key, createdAt }), false);
}

export const incomingTrades = (context: RequestContext): IncomingTradesAnswer => ({
  items: context.game.trades.unseen(context.player.id).map((trade) => boxOf(context, trade)),
  canShelveMore: Object.values(context.save.creatures).some(
    (card) => shelveState(context, card).allowed,
  ),
});

export function seeTrade({ game, player }: RequestContext, tradeId: string): void {
  const trade = game.trades.byId(tradeId);
  if (trade?.playerId !== player.id) throw new HttpError(404, 'TRADE_NOT_FOUND');
  game.trades.put({ ...trade, seen: true });
}
