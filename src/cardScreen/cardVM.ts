import { type CardFinish, cardFinishOf, rarityLevel } from '@/cards/cardFinish';
import { creaturePoster, type PosterContent } from '@/cards/cardPosters';
import type { Card } from '@/contract/card';
import { firstFoundMs } from './firstFoundMs';

/** A creature's card for grids and lists: its poster, and by what it is sorted. */
export type CardVM = Omit<PosterContent, 'finish' | 'seal' | 'latinName'> & {
  id: string;
  cardKey: string;
  /** Always the Latin name. */
  posterName: string;
  finish: CardFinish;
  /** 1 to 5. */
  finishLevel: number;
  firstFoundAt: number;
};

/** `tileWidth` selects an image that is sharp at that size. */
export function toCardVM(card: Card, tileWidth: number, language: string): CardVM {
  // A tile has no space for the mark of a living species.
  const { latinName, seal, extant, ...poster } = creaturePoster(card, language, tileWidth);
  const finish = cardFinishOf(card);
  return {
    ...poster,
    id: card.id,
    cardKey: card.cardKey,
    posterName: latinName ?? '',
    finish,
    finishLevel: rarityLevel(finish.finish),
    firstFoundAt: firstFoundMs(card),
  };
}

/** In the order of the filter chips. */
export const KIND_FILTERS = ['ALL', 'CONFIRMED', 'INFERRED'] as const;
export type KindFilter = (typeof KIND_FILTERS)[number];

export const filterByKind = (cards: readonly CardVM[], filter: KindFilter): readonly CardVM[] =>
  filter === 'ALL' ? cards : cards.filter(({ kind }) => kind === filter);

/** In the order of the rows in the sort sheet. */
export const SPECIES_SORTS = ['DEFAULT', 'RARITY', 'NAME', 'RECENT'] as const;
export type SpeciesSort = (typeof SPECIES_SORTS)[number];

type Compare = (one: CardVM, other: CardVM) => number;
const brightest: Compare = (one, other) => other.finishLevel - one.finishLevel;
const newest: Compare = (one, other) => other.firstFoundAt - one.firstFoundAt;
const realFirst: Compare = (one, other) =>
  Number(other.kind === 'CONFIRMED') - Number(one.kind === 'CONFIRMED');

/** Compared before the name. Cards that are still equal are sorted by name. */
const sortKeys: Record<SpeciesSort, Compare[]> = {
  DEFAULT: [realFirst, brightest],
  RARITY: [brightest],
  NAME: [],
  RECENT: [newest],
};

export function sortCards(cards: readonly CardVM[], sort: SpeciesSort, language: string): CardVM[] {
  const { compare } = new Intl.Collator(language);
  const keys = [...sortKeys[sort], (one: CardVM, other: CardVM) => compare(one.name, other.name)];
  return [...cards].sort((one, other) => {
    for (const key of keys) {
      const order = key(one, other);
      if (order !== 0) return order;
    }
    return 0;
  });
}
