import type { EnvFilter } from '../../src/contract/album.ts';
import type { EnvironmentCode } from '../../src/contract/card.ts';

/** One type of rock that a layer can consist of. */
export type LayerRock = { rockKey: string; environment: EnvironmentCode; lithology: string };

export type Layer = {
  id: string;
  eraKey: string;
  /** The interval's name in the geological time scale. */
  interval: string;
  envFilter: EnvFilter;
  /** The older limit, in millions of years. */
  ageFromMa: number;
  ageToMa: number;
  rocks: readonly LayerRock[];
};

const rock = (rockKey: string, environment: EnvironmentCode, lithology: string): LayerRock => ({
  rockKey,
  environment,
  lithology,
});

const layer = (
  id: string,
  eraKey: string,
  interval: string,
  envFilter: EnvFilter,
  [ageFromMa, ageToMa]: [number, number],
  ...rocks: LayerRock[]
): Layer => ({ id, eraKey, interval, envFilter, ageFromMa, ageToMa, rocks });

/** Layers with fossils, oldest first. */
export const layers: readonly Layer[] = [
  layer(
    'miaolingianSea',
    'CAMBRIAN',
    'Miaolingian',
    'MARINE',
    [509, 497],
    rock('SHALE', 'MARINE_DEEP', 'dark shale'),
    rock('LIMESTONE', 'MARINE_SHALLOW', 'limestone'),
  ),
  layer(
    'lateOrdovicianSea',
    'ORDOVICIAN',
    'Late Ordovician',
    'MARINE',
    [458.4, 443.8],
    rock('LIMESTONE', 'MARINE_SHALLOW', 'shelly limestone'),
    rock('SHALE', 'MARINE_DEEP', 'grey shale'),
  ),
  layer(
    'wenlockSea',
    'SILURIAN',
    'Wenlock',
    'MARINE',
    [433.4, 427.4],
    rock('LIMESTONE', 'REEF', 'reef limestone'),
    rock('SHALE', 'MARINE_SHALLOW', 'shale and marl'),
  ),
  layer(
    'lateDevonianSea',
    'DEVONIAN',
    'Late Devonian',
    'MARINE',
    [382.7, 358.9],
    rock('SHALE', 'MARINE_DEEP', 'black shale'),
    rock('LIMESTONE', 'REEF', 'reef limestone'),
  ),
  layer(
    'lateDevonianCoast',
    'DEVONIAN',
    'Late Devonian',
    'MARGINAL',
    [382.7, 358.9],
    rock('SANDSTONE', 'COASTAL_DELTAIC', 'red sandstone'),
    rock('SANDSTONE', 'FLUVIAL', 'river sandstone'),
  ),
  layer(
    'pennsylvanianLand',
    'CARBONIFEROUS',
    'Pennsylvanian',
    'TERRESTRIAL',
    [323.2, 298.9],
    rock('COAL', 'FLUVIAL', 'coal and clay'),
    rock('SHALE', 'LACUSTRINE', 'lake shale'),
  ),
  layer(
    'cisuralianLand',
    'PERMIAN',
    'Cisuralian',
    'TERRESTRIAL',
    [298.9, 273],
    rock('SANDSTONE', 'ARID_CONTINENTAL', 'red sandstone'),
    rock('SHALE', 'FLUVIAL', 'red mudstone'),
  ),
  layer(
    'middleTriassicSea',
    'TRIASSIC',
    'Middle Triassic',
    'MARINE',
    [247.2, 237],
    rock('LIMESTONE', 'MARINE_SHALLOW', 'shell limestone'),
    rock('EVAPORITE', 'COASTAL_DELTAIC', 'dolomite and gypsum'),
  ),
  layer(
    'lateTriassicLand',
    'TRIASSIC',
    'Late Triassic',
    'TERRESTRIAL',
    [237, 201.4],
    rock('SANDSTONE', 'FLUVIAL', 'sandstone and marl'),
    rock('SHALE', 'ARID_CONTINENTAL', 'red marl'),
  ),
  layer(
    'earlyJurassicSea',
    'JURASSIC',
    'Early Jurassic',
    'MARINE',
    [201.4, 174.7],
    rock('SHALE', 'MARINE_DEEP', 'bituminous shale'),
    rock('LIMESTONE', 'MARINE_SHALLOW', 'limestone and clay'),
  ),
  layer(
    'lateJurassicCoast',
    'JURASSIC',
    'Late Jurassic',
    'MARGINAL',
    [163.5, 145],
    rock('LIMESTONE', 'COASTAL_DELTAIC', 'fine lagoon limestone'),
  ),
  layer(
    'lateJurassicLand',
    'JURASSIC',
    'Late Jurassic',
    'TERRESTRIAL',
    [163.5, 145],
    rock('SANDSTONE', 'FLUVIAL', 'river sandstone'),
    rock('SHALE', 'LACUSTRINE', 'mudstone'),
  ),
  layer(
    'earlyCretaceousLand',
    'CRETACEOUS',
    'Early Cretaceous',
    'TERRESTRIAL',
    [145, 100.5],
    rock('SHALE', 'LACUSTRINE', 'clay'),
    rock('SANDSTONE', 'FLUVIAL', 'sandstone'),
  ),
  layer(
    'lateCretaceousSea',
    'CRETACEOUS',
    'Late Cretaceous',
    'MARINE',
    [100.5, 66],
    rock('CHALK', 'MARINE_DEEP', 'chalk'),
    rock('CHERT', 'MARINE_DEEP', 'chalk with flint'),
  ),
  layer(
    'lateCretaceousLand',
    'CRETACEOUS',
    'Late Cretaceous',
    'TERRESTRIAL',
    [100.5, 66],
    rock('SANDSTONE', 'FLUVIAL', 'sandstone'),
    rock('SANDSTONE', 'ARID_CONTINENTAL', 'dune sandstone'),
  ),
  layer(
    'eoceneLand',
    'PALEOGENE',
    'Eocene',
    'TERRESTRIAL',
    [56, 33.9],
    rock('SHALE', 'LACUSTRINE', 'oil shale'),
    rock('COAL', 'FLUVIAL', 'brown coal'),
  ),
  layer(
    'eoceneSea',
    'PALEOGENE',
    'Eocene',
    'MARINE',
    [56, 33.9],
    rock('LIMESTONE', 'MARINE_SHALLOW', 'nummulite limestone'),
  ),
  layer(
    'mioceneSea',
    'NEOGENE',
    'Miocene',
    'MARINE',
    [23.03, 5.33],
    rock('SANDSTONE', 'MARINE_SHALLOW', 'shelly sand'),
    rock('LIMESTONE', 'MARINE_SHALLOW', 'soft limestone'),
  ),
  layer(
    'pleistoceneLand',
    'QUATERNARY',
    'Pleistocene',
    'TERRESTRIAL',
    [2.58, 0.0117],
    rock('CONGLOMERATE', 'GLACIAL', 'boulder clay'),
    rock('UNDIFFERENTIATED', 'FLUVIAL', 'gravel and loess'),
  ),
];

const byId = new Map(layers.map((item) => [item.id, item]));
export const layerById = (id: string): Layer | null => byId.get(id) ?? null;

/** Rock without fossils. */
export const barrenRocks: readonly (LayerRock & {
  interval: string;
  eraKey: string;
  ageFromMa: number;
  ageToMa: number;
})[] = [
  {
    ...rock('GRANITE', 'PLUTONIC_DEPTH', 'granite'),
    interval: 'Pennsylvanian',
    eraKey: 'CARBONIFEROUS',
    ageFromMa: 323.2,
    ageToMa: 298.9,
  },
  {
    ...rock('BASALT', 'VOLCANIC_SURFACE', 'basalt'),
    interval: 'Miocene',
    eraKey: 'NEOGENE',
    ageFromMa: 23.03,
    ageToMa: 5.33,
  },
  {
    ...rock('GNEISS_SCHIST', 'METAMORPHIC', 'gneiss'),
    interval: 'Neoarchean',
    eraKey: 'ARCHEAN',
    ageFromMa: 2800,
    ageToMa: 2500,
  },
];

/** Environment, lithology and age of a rock. */
export function rockOf(interval: string, rockKey: string) {
  for (const { rocks, ...ages } of layers) {
    const found = ages.interval === interval && rocks.find((item) => item.rockKey === rockKey);
    if (found) return { ...ages, ...found };
  }
  return barrenRocks.find((item) => item.interval === interval && item.rockKey === rockKey) ?? null;
}
