import type { Card } from '../../../src/contract/card.ts';
import type { GiftGenus } from '../../../src/contract/gifts.ts';
import { pick } from '../../world/chance.ts';
import type { Player } from './player.ts';
import { type Read, species } from './readAll.ts';

type Age = GiftGenus['age'];

/** The age range on the card's poster. */
export function ageOfCard({ confirmed, reconstructed }: Card): Age {
  const { maxMa = null, minMa = null } = confirmed?.locality ?? {};
  const age = reconstructed?.basis?.age;
  return age ? { firstMa: age.bottomMa, lastMa: age.topMa } : { firstMa: maxMa, lastMa: minMa };
}

/** Checks that a creature has the same age in all lists and boxes as on its card. */
export async function compareAges(read: Read, player: Player): Promise<void> {
  const { phone, ledger, agree, chance } = player;
  const { pouch, gifts, trades } = read;
  const cards = new Map(species(read)?.items.map((card) => [card.cardKey, card]));
  const compare = (place: string, told: readonly Pick<GiftGenus, 'cardKey' | 'age'>[]) => {
    for (const { cardKey, age } of told) {
      const card = cards.get(cardKey);
      agree('the age of a creature', { card: card && ageOfCard(card), [place]: card && age });
    }
  };
  const genera = (things: readonly { genus: GiftGenus }[]) => things.map(({ genus }) => genus);
  compare('pouch', pouch.samples ?? []);
  compare('sent gifts', genera(gifts.pending));
  compare('trades', genera(trades.pairs.map(({ mine }) => mine)));
  compare('shelf', genera((await phone.call('GET /v1/me/trades/shelf')).items));
  const friend = [...ledger.friends][0];
  if (friend) {
    const params = { friendId: friend.playerId };
    compare(
      "a friend's page",
      genera((await phone.call('GET /v1/me/friends/:friendId', { params })).needs),
    );
  }
  if (cards.size === 0) return;
  const card = pick([...cards.values()], chance);
  const params = { cardId: card.id };
  if (!ledger.guest) {
    compare(
      'gift sheet',
      genera([await phone.call('GET /v1/me/gifts/stacks/:cardId', { params })]),
    );
  }
  const body = { source: 'card', cardId: card.id, locale: 'en' } as const;
  const { phrase } = await phone.call('POST /v1/share/draft', { body });
  const { firstMa, lastMa } = ageOfCard(card);
  agree('the age on a poster', {
    card: ((firstMa ?? 0) + (lastMa ?? 0)) / 2,
    poster: phrase.params.ageMa,
  });
}
