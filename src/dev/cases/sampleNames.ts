import type { Tier } from '@/contract/card';

/** Sample words that several families of cases use. */

/** Who a gift is from. */
export const DEV_GIFT_FROM = 'Тихая Медуза';

export const friendNames = ['Янтарная Цапля', 'Быстрый Наутилус', 'Северный Мамонт'] as const;
export const cityNames = ['Коломна', 'Саратов', 'Ундоры'] as const;

/** As long as a name can become. */
export const longName = 'Длиннодлиннодлинноимённый Странствующий';
export const longGenus = 'Parapachyparapachyparapachydiscus';

export const tiers = [
  'COMMON',
  'UNCOMMON',
  'RARE',
  'VERY_RARE',
  'SINGULAR',
] as const satisfies readonly Tier[];

/** The one at this place, in turn. */
export function inTurn<Item>(items: readonly Item[], index: number): Item {
  const item = items[index % items.length];
  if (item === undefined) throw new Error('Nothing to take in turn.');
  return item;
}
