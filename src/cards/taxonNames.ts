import type { Names, Taxon } from '@/contract/card';
import { inLanguage } from '@/contract/languages';

/** The main name, and the Latin name to show under it if it differs. */
type TaxonNames = { primary: string; latin: string | null };

/** The name in the player's language, if there is one. */
export function nameIn(names: Names | null | undefined, language: string): string | undefined {
  return (names && inLanguage(names, language))?.trim();
}

export function taxonDisplayName(
  taxon: Pick<Taxon, 'name' | 'vernacularName'>,
  language: string,
): TaxonNames {
  const common = nameIn(taxon.vernacularName, language);
  return common ? { primary: common, latin: taxon.name } : { primary: taxon.name, latin: null };
}

/** A short taxonomy: the first pair of ranks that contains a name. */
export function taxonSubtitle(taxon: Taxon | null | undefined): string | null {
  if (!taxon) return null;
  const { phylum, className, order, family } = taxon;
  const paths = [[className, order], [phylum, className], [family], [phylum]];
  const path = paths.map((ranks) => ranks.filter(Boolean)).find((ranks) => ranks.length > 0);
  return path ? path.join(' · ') : null;
}

/** The line under the name: the Latin name, else the family, else the taxonomy. */
export function taxonSubline(
  { primary, latin }: TaxonNames,
  detail: Taxon | null | undefined,
): string | null {
  if (latin !== null && latin !== primary) return latin;
  return (latin && detail?.family) || taxonSubtitle(detail);
}

/** The first two characters, for a plate without an image. */
export function monogram(name: string): string {
  return [...name.trim()].slice(0, 2).join('');
}
