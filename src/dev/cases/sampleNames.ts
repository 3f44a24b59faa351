import type { Tier } from '@/contract/card';

/** Names that several groups of cases share. */

/** The sender of a gift. */
export const DEV_GIFT_FROM = 'Тихая Медуза';

export const friendNames = ['Янтарная Цапля', 'Быстрый Наутилус', 'Северный Мамонт'] as const;
export const cityNames = ['Коломна', 'Саратов', 'Ундоры'] as const;

/** The longest possible name. */
export const longName = 'Длиннодлиннодлинноимённый Странствующий';
export const longGenus = 'Parapachyparapachyparapachydiscus';

export const tiers = [
  'COMMON',
  'UNCOMMON',
  'RARE',
  'VERY_RARE',
  'SINGULAR',
] as const satisfies readonly Tier[];

/** The item at this index, starting again after the last one. */
export function inTurn<Item>(items: readonly Item[], index: number): Item {
  const item = items[index % items.length];
  if (item === undefined) throw new Error('The list is empty.');
  return item;
}
