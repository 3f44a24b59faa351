import { silhouetteImageUrl } from '@/cards/assetUrls';
import { type AgeRange, dominantEra } from '@/cards/cardAge';
import { cardFace } from '@/cards/cardFace';
import { type CardFinish, cardFinishOf, rarityLevel } from '@/cards/cardFinish';
import type { EraToken } from '@/cards/eras';
import { taxonDisplayName, taxonSubline } from '@/cards/taxonNames';
import type { Card, CardKind } from '@/contract/card';
import { firstFoundMs } from './firstFoundMs';

/** A creature's card for grids and lists. */
export type CardVM = {
  id: string;
  cardKey: string;
  name: string;
  /** True if there is no common name in this language. */
  nameIsLatin: boolean;
  kind: CardKind;
  silhouetteUrl: string | null;
  subtitle: string | null;
  /** Always the Latin name. */
  posterName: string;
  era: EraToken;
  age: AgeRange | null;
  finish: CardFinish;
  /** 1 to 5. */
  finishLevel: number;
  copies: number;
  firstFoundAt: number;
  studyStep: number | null;
};

/** `tileWidth` selects an image that is sharp at that size. */
export function toCardVM(card: Card, tileWidth: number, language: string): CardVM {
  const face = cardFace(card);
  const { age } = face;
  const names = taxonDisplayName(face.taxon, language);
  const finish = cardFinishOf(card);
  return {
    id: card.id,
    cardKey: card.cardKey,
    name: names.primary,
    nameIsLatin: names.latin === null,
    kind: face.kind,
    silhouetteUrl: silhouetteImageUrl(face.silhouette, tileWidth),
    subtitle: taxonSubline(names, face.taxonDetail),
    posterName: face.taxon.name,
    era: dominantEra(age),
    age,
    finish,
    finishLevel: rarityLevel(finish.finish),
    copies: card.copies,
    firstFoundAt: firstFoundMs(card),
    studyStep: card.study?.step ?? null,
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
