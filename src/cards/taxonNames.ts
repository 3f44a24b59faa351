import type { Names, Taxon } from '@/contract/card';
import { said } from '@/contract/languages';

/** The name to show first, and the Latin one to show under it where it is another. */
export type TaxonNames = { primary: string; latin: string | null };

/** The name in the player's language, if there is one. */
export function nameIn(names: Names | null | undefined, language: string): string | undefined {
  return (names && said(names, language))?.trim();
}

export function taxonDisplayName(
  taxon: Pick<Taxon, 'name' | 'vernacularName'>,
  language: string,
): TaxonNames {
  const common = nameIn(taxon.vernacularName, language);
  return common ? { primary: common, latin: taxon.name } : { primary: taxon.name, latin: null };
}

/** A short path in the tree of life: the first pair of ranks with a name in it. */
export function taxonSubtitle(taxon: Taxon | null | undefined): string | null {
  if (!taxon) return null;
  const { phylum, className, order, family } = taxon;
  const paths = [[className, order], [phylum, className], [family], [phylum]];
  const path = paths.map((ranks) => ranks.filter(Boolean)).find((ranks) => ranks.length > 0);
  return path ? path.join(' · ') : null;
}

/** Under a common name stands the Latin one; where both are the same, the family; else the path. */
export function taxonSubline(
  { primary, latin }: TaxonNames,
  detail: Taxon | null | undefined,
): string | null {
  if (latin !== null && latin !== primary) return latin;
  return (latin && detail?.family) || taxonSubtitle(detail);
}

/** Two letters for a plate without a picture. */
export function monogram(name: string): string {
  return [...name.trim()].slice(0, 2).join('');
}
