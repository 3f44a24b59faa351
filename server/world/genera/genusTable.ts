import type { PartGroup, Tier } from '../../../src/contract/card.ts';

export type Genus = {
  /** The Latin name in lower case. */
  id: string;
  name: string;
  /** The common name if there is one, otherwise the genus name. */
  en: string;
  ru: string;
  authority: string;
  phylum: string | null;
  className: string | null;
  order: string | null;
  family: string | null;
  firstMa: number;
  lastMa: number;
  group: PartGroup;
  tier: Tier;
  diet: string;
  habitat: string;
  /** Number of finds recorded worldwide, rounded. */
  finds: number;
  /** The layer whose album contains it. */
  layerId: string;
  /** A real place where it was found. */
  site: {
    number: number;
    name: string;
    formation: string | null;
    country: string;
    lat: number;
    lng: number;
    maxMa: number;
    minMa: number;
  };
  /** Number of known places worldwide. Set only if there are few: the card then has a seal. */
  places: number | null;
};

const optional = (text: string): string | null => (text === '-' ? null : text);

function range(text: string): [older: number, younger: number] {
  const [older, younger] = text.split('-').map(Number);
  return [older!, younger!];
}

/**
 * Parses a table in which each layer's name precedes its genera. Columns: Latin name; English and
 * Russian name; authority; phylum, class, order and family; first and last age in millions of
 * years; part group; rarity; diet and habitat; finds worldwide; then one real find: place;
 * formation; country, latitude and longitude; age; and the number of places in the world, if there
 * are only a few. "-" means none.
 */
export function readGenusTable(table: string, firstNumber: number): Genus[] {
  const genera: Genus[] = [];
  let layerId = '';
  for (const line of table.split('\n')) {
    if (line.trim() === '') continue;
    const cells = line.split(';').map((cell) => cell.trim());
    if (cells.length === 1) {
      layerId = cells[0]!;
      continue;
    }
    const [name = '', en = '', ru = '', authority = '', kin = '', ages = '', group, tier] = cells;
    const [life = '', finds, place = '', formation = '', where = ''] = cells.slice(8);
    const [siteAges = '', places] = cells.slice(13);
    const [phylum, className, order, family] = kin.split(' ').map(optional);
    const [firstMa, lastMa] = range(ages);
    const [diet = '', habitat = ''] = life.split(' ');
    const [country = '', lat, lng] = where.split(' ');
    const [maxMa, minMa] = range(siteAges);
    genera.push({
      id: name.toLowerCase(),
      name,
      en,
      ru,
      authority,
      phylum: phylum ?? null,
      className: className ?? null,
      order: order ?? null,
      family: family ?? null,
      firstMa,
      lastMa,
      group: group as PartGroup,
      tier: tier as Tier,
      diet,
      habitat,
      finds: Number(finds),
      layerId,
      site: {
        number: firstNumber + genera.length,
        name: place,
        formation: optional(formation),
        country,
        lat: Number(lat),
        lng: Number(lng),
        maxMa,
        minMa,
      },
      places: places === undefined ? null : Number(places),
    });
  }
  return genera;
}
