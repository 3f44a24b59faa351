import type { Tier } from '../../../src/contract/card.ts';
import type { GiftGenus, GiftOpenAnswer, GiftOrigin } from '../../../src/contract/gifts.ts';
import type { TradeBox } from '../../../src/contract/trades.ts';
import { pick } from '../../world/chance.ts';
import { ageOfCard } from './compareAges.ts';
import { hearAlbum } from './hear.ts';
import { countSpares } from './home.ts';
import { brighter, type Held, type Ledger, newHeld, partsAsSpares, type Spare } from './ledger.ts';
import type { Player } from './player.ts';

type Given = {
  outcome: GiftOpenAnswer['outcome'];
  origin: GiftOrigin;
  card: { id: string; finish: Tier } | null;
  album: GiftOpenAnswer['album'];
};

/** Records the content of an opened gift or trade: a new card, a better one, or a spare. */
function hearGiven(player: Player, cardKey: string, { outcome, origin, card, album }: Given): void {
  const { ledger, agree } = player;
  const { kind, finish } = origin;
  const spare: Spare = { id: null, kind, finish };
  const held = ledger.creatures[cardKey];
  agree('a gift brings what the player lacks', {
    'new card': outcome === 'newCard',
    lacked: !held,
  });
  const begun = ledger.begun[cardKey];
  delete ledger.begun[cardKey];
  if (!held) {
    const cardKind = kind === 'FIND' ? 'CONFIRMED' : 'INFERRED';
    ledger.creatures[cardKey] = {
      ...newHeld(card?.id ?? '', cardKind, finish),
      spares: begun ? partsAsSpares(begun) : [],
      given: [spare],
    };
  } else {
    held.copies += 1;
    held.finish = brighter(held.finish, finish);
    if (outcome === 'gold') held.kind = 'CONFIRMED';
    (outcome === 'gold' ? held.given : held.spares).push(spare);
    agree('the card after a gift', {
      response: [card?.id, card?.finish],
      ledger: [held.cardId, held.finish],
    });
  }
  const isCard = outcome === 'newCard' || outcome === 'gold';
  if (isCard && ledger.goal === cardKey) ledger.goal = null;
  hearAlbum(player, cardKey, album);
}

/** Checks that the creature has the same age in the box as on its new card. */
async function compareAge(
  { phone, agree }: Player,
  { age }: GiftGenus,
  cardId = '',
): Promise<void> {
  const card = await phone.call('GET /v1/cards/:cardId', { params: { cardId } });
  agree('the age of a creature', { box: age, card: ageOfCard(card) });
}

/** Records a friendship, unless it ended after the gift was sent. */
function befriend(one: Ledger, other: Ledger, since: number): void {
  if (one === other || (one.parted.get(other) ?? 0) >= since) return;
  one.friends.add(other);
  other.friends.add(one);
}

const withSpares = ({ ledger }: Player): Held[] =>
  Object.values(ledger.creatures).filter(({ spares }) => spares.length > 0);

/** Removes a spare from the ledger's pouch. */
function takeSpare(held: Held, sampleId: string): Spare {
  const spare = held.spares.find(({ id }) => id === sampleId)!;
  held.spares = held.spares.filter((other) => other !== spare);
  return spare;
}

const keyOf = ({ ledger }: Player, held: Held): string =>
  Object.keys(ledger.creatures).find((key) => ledger.creatures[key] === held)!;

/** Sends a spare to a friend or by link. Returns the code of the link. */
export async function give(player: Player): Promise<string | null> {
  const { phone, ledger, chance } = player;
  const choice = withSpares(player);
  if (ledger.guest || choice.length === 0) return null;
  const held = pick(choice, chance);
  await countSpares(player, held);
  const stack = await phone.call('GET /v1/me/gifts/stacks/:cardId', {
    params: { cardId: held.cardId },
  });
  if (!stack.limits.canGift || stack.defaultSampleId === null) return null;
  const sampleId = stack.defaultSampleId;
  const friend = chance() < 0.5 ? stack.friends[0] : undefined;
  const body = { sampleId, ...(friend && { friendId: friend.id }) };
  const { gift } = await phone.call('POST /v1/me/gifts', { body });
  const taxonId = keyOf(player, held);
  const spare = takeSpare(held, sampleId);
  if (chance() < 0.15) {
    await phone.call('POST /v1/me/gifts/:giftId/revoke', { params: { giftId: gift.id } });
    held.spares.push(spare);
    return null;
  }
  const to = [...ledger.friends].find(({ playerId }) => playerId === friend?.id) ?? null;
  const at = player.clock.now().getTime();
  ledger.sent.set(gift.id, { taxonId, spare, to, byLink: gift.code !== null, at });
  return gift.code;
}

/** Opens gifts from friends and by link. `mail` contains the codes of all sent links. */
export async function openGifts(player: Player, mail: string[], all: Ledger[]): Promise<void> {
  const { phone, ledger } = player;
  const { incoming } = await phone.call('GET /v1/me/gifts');
  const boxes = [
    ...incoming
      .filter(({ readyNow }) => readyNow)
      .map(({ id: giftId }) => async () => {
        const sent = { params: { giftId }, body: {} };
        return phone.call('POST /v1/me/gifts/in/:giftId/open', sent);
      }),
    ...mail.splice(0).map((code) => async () => {
      const { state } = await phone.call('GET /v1/gifts/:code', { params: { code } });
      // The player's own link stays for somebody else.
      if (state === 'own' || state === 'samePhone') mail.push(code);
      if (state !== 'waiting') return null;
      return phone.call('POST /v1/gifts/:code/open', { params: { code }, body: {} });
    }),
  ];
  for (const open of boxes) {
    const answer = await open();
    if (!answer) continue;
    const giver = all.find(({ sent }) => sent.has(answer.gift.id));
    const sent = giver?.sent.get(answer.gift.id);
    // After the daily limit, gifts are reserved for their receiver.
    if (sent) sent.to = ledger;
    if (answer.state !== 'opened') continue;
    hearGiven(player, answer.gift.genus.cardKey, answer);
    await compareAge(player, answer.gift.genus, answer.card?.id);
    if (!giver || !sent) continue;
    giver.sent.delete(answer.gift.id);
    giver.opened.set(answer.gift.id, answer.outcome);
    befriend(giver, ledger, sent.at);
  }
}

export async function shelve(player: Player): Promise<void> {
  const { phone, ledger, chance } = player;
  const choice = withSpares(player);
  if (choice.length === 0) return;
  const held = pick(choice, chance);
  await countSpares(player, held);
  const { samples = [] } = await phone.call('GET /v1/me/pouch');
  const stack = samples.find(({ cardId }) => cardId === held.cardId);
  if (!stack?.shelve?.allowed) return;
  const sampleId = held.spares[0]!.id!;
  await phone.call('POST /v1/me/trades/shelf', { body: { sampleId } });
  const taxonId = keyOf(player, held);
  ledger.shelf.set(sampleId, { taxonId, spare: takeSpare(held, sampleId) });
  if (chance() > 0.2) return;
  await phone.call('POST /v1/me/trades/shelf/:sampleId/take', { params: { sampleId } });
  held.spares.push(ledger.shelf.get(sampleId)!.spare);
  ledger.shelf.delete(sampleId);
}

/** Opens the box of a trade, and marks it as seen. */
async function openTrade(player: Player, box: TradeBox): Promise<void> {
  hearGiven(player, box.genus.cardKey, box);
  await compareAge(player, box.genus, box.card?.id);
  await player.phone.call('POST /v1/me/trades/:tradeId/seen', { params: { tradeId: box.id } });
}

export async function swap(player: Player): Promise<void> {
  const { phone, ledger, chance } = player;
  const { pairs, blocked } = await phone.call('GET /v1/me/trades');
  const pair = pairs[0];
  if (blocked || !pair) return;
  const { partnerSampleId } = pair;
  const { defaultSampleId: sampleId } = await phone.call('GET /v1/me/trades/stacks/:cardId', {
    params: { cardId: pair.mine.cardId },
    query: { partnerSampleId },
  });
  const held = ledger.creatures[pair.mine.genus.cardKey]!;
  await countSpares(player, held);
  const digits = Array.from({ length: 14 }, () => Math.floor(chance() * 10)).join('');
  const { box } = await phone.call('POST /v1/me/trades', {
    body: { partnerSampleId, sampleId: sampleId!, idempotencyKey: `trade-0-${digits}` },
  });
  if (!ledger.shelf.delete(sampleId!)) takeSpare(held, sampleId!);
  await openTrade(player, box);
}

/** Opens the boxes of trades in which others took spares off the shelf. */
export async function openTrades(player: Player): Promise<void> {
  const { phone, ledger, agree } = player;
  const { items } = await phone.call('GET /v1/me/trades/incoming');
  const { items: shelf } = await phone.call('GET /v1/me/trades/shelf');
  const gone = [...ledger.shelf].filter(([id]) => !shelf.some(({ sampleId }) => sampleId === id));
  agree('spares that have left the shelf', {
    shelf: gone.length,
    boxes: items.length,
  });
  for (const [id] of gone) ledger.shelf.delete(id);
  for (const box of items) await openTrade(player, box);
}
