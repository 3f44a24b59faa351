import { tierRank } from './finish.ts';
import { cenozoicGenera } from './genera/cenozoic.ts';
import { type Genus, readGenusTable } from './genera/genusTable.ts';
import { mesozoicGenera } from './genera/mesozoic.ts';
import { paleozoicGenera } from './genera/paleozoic.ts';
import { layers } from './layers.ts';

export type { Genus };

export const genera: readonly Genus[] = [
  ...readGenusTable(paleozoicGenera, 1001),
  ...readGenusTable(mesozoicGenera, 2001),
  ...readGenusTable(cenozoicGenera, 3001),
];

const byId = new Map(genera.map((genus) => [genus.id, genus]));
export const genusById = (id: string): Genus | null => byId.get(id) ?? null;

export const genusName = (genus: Genus, lang: 'en' | 'ru'): string => genus[lang];

const ownOf = new Map(
  layers.map((layer) => [
    layer.id,
    genera
      .filter((genus) => genus.layerId === layer.id)
      .sort((a, b) => tierRank(a.tier) - tierRank(b.tier)),
  ]),
);

/** The genera that belong to this layer, common ones first. */
export const generaOfLayer = (layerId: string): readonly Genus[] => ownOf.get(layerId) ?? [];

const isLand = (genus: Genus) => genus.habitat === 'terrestrial';

const guestsOf = new Map(
  layers.map((layer) => [
    layer.id,
    genera.filter(
      (genus) =>
        genus.layerId !== layer.id &&
        genus.tier === 'COMMON' &&
        genus.lastMa < layer.ageToMa &&
        genus.firstMa > layer.ageFromMa &&
        isLand(genus) === (layer.envFilter === 'TERRESTRIAL'),
    ),
  ]),
);

/** Genera of other layers that lived during this whole layer. */
export const guestsOfLayer = (layerId: string): readonly Genus[] => guestsOf.get(layerId) ?? [];
