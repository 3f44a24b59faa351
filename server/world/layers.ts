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

/**
 * Columns: name; era; interval; environment; first and last age in millions of years; then each
 * rock with its environment and lithology.
 */
const table = `
miaolingianSea; CAMBRIAN; Miaolingian; MARINE; 509-497; SHALE MARINE_DEEP dark shale; LIMESTONE MARINE_SHALLOW limestone
lateOrdovicianSea; ORDOVICIAN; Late Ordovician; MARINE; 458.4-443.8; LIMESTONE MARINE_SHALLOW shelly limestone; SHALE MARINE_DEEP grey shale
wenlockSea; SILURIAN; Wenlock; MARINE; 433.4-427.4; LIMESTONE REEF reef limestone; SHALE MARINE_SHALLOW shale and marl
lateDevonianSea; DEVONIAN; Late Devonian; MARINE; 382.7-358.9; SHALE MARINE_DEEP black shale; LIMESTONE REEF reef limestone
lateDevonianCoast; DEVONIAN; Late Devonian; MARGINAL; 382.7-358.9; SANDSTONE COASTAL_DELTAIC red sandstone; SANDSTONE FLUVIAL river sandstone
pennsylvanianLand; CARBONIFEROUS; Pennsylvanian; TERRESTRIAL; 323.2-298.9; COAL FLUVIAL coal and clay; SHALE LACUSTRINE lake shale
cisuralianLand; PERMIAN; Cisuralian; TERRESTRIAL; 298.9-273; SANDSTONE ARID_CONTINENTAL red sandstone; SHALE FLUVIAL red mudstone
middleTriassicSea; TRIASSIC; Middle Triassic; MARINE; 247.2-237; LIMESTONE MARINE_SHALLOW shell limestone; EVAPORITE COASTAL_DELTAIC dolomite and gypsum
lateTriassicLand; TRIASSIC; Late Triassic; TERRESTRIAL; 237-201.4; SANDSTONE FLUVIAL sandstone and marl; SHALE ARID_CONTINENTAL red marl
earlyJurassicSea; JURASSIC; Early Jurassic; MARINE; 201.4-174.7; SHALE MARINE_DEEP bituminous shale; LIMESTONE MARINE_SHALLOW limestone and clay
lateJurassicCoast; JURASSIC; Late Jurassic; MARGINAL; 163.5-145; LIMESTONE COASTAL_DELTAIC fine lagoon limestone
lateJurassicLand; JURASSIC; Late Jurassic; TERRESTRIAL; 163.5-145; SANDSTONE FLUVIAL river sandstone; SHALE LACUSTRINE mudstone
earlyCretaceousLand; CRETACEOUS; Early Cretaceous; TERRESTRIAL; 145-100.5; SHALE LACUSTRINE clay; SANDSTONE FLUVIAL sandstone
lateCretaceousSea; CRETACEOUS; Late Cretaceous; MARINE; 100.5-66; CHALK MARINE_DEEP chalk; CHERT MARINE_DEEP chalk with flint
lateCretaceousLand; CRETACEOUS; Late Cretaceous; TERRESTRIAL; 100.5-66; SANDSTONE FLUVIAL sandstone; SANDSTONE ARID_CONTINENTAL dune sandstone
eoceneLand; PALEOGENE; Eocene; TERRESTRIAL; 56-33.9; SHALE LACUSTRINE oil shale; COAL FLUVIAL brown coal
eoceneSea; PALEOGENE; Eocene; MARINE; 56-33.9; LIMESTONE MARINE_SHALLOW nummulite limestone
mioceneSea; NEOGENE; Miocene; MARINE; 23.03-5.33; SANDSTONE MARINE_SHALLOW shelly sand; LIMESTONE MARINE_SHALLOW soft limestone
pleistoceneLand; QUATERNARY; Pleistocene; TERRESTRIAL; 2.58-0.0117; CONGLOMERATE GLACIAL boulder clay; UNDIFFERENTIATED FLUVIAL gravel and loess
`;

/** Layers with fossils, oldest first. */
export const layers: readonly Layer[] = table
  .trim()
  .split('\n')
  .map((row) => {
    const [id = '', eraKey = '', interval = '', envFilter, ages = '', ...rocks] = row.split('; ');
    const [ageFromMa = 0, ageToMa = 0] = ages.split('-').map(Number);
    return {
      id,
      eraKey,
      interval,
      envFilter: envFilter as EnvFilter,
      ageFromMa,
      ageToMa,
      rocks: rocks.map((rock) => {
        const [rockKey = '', environment, ...lithology] = rock.split(' ');
        return {
          rockKey,
          environment: environment as EnvironmentCode,
          lithology: lithology.join(' '),
        };
      }),
    };
  });

const byId = new Map(layers.map((item) => [item.id, item]));
export const layerById = (id: string): Layer | null => byId.get(id) ?? null;

/** Rock without fossils. */
export const barrenRocks: readonly (LayerRock & Omit<Layer, 'id' | 'envFilter' | 'rocks'>)[] = [
  {
    rockKey: 'GRANITE',
    environment: 'PLUTONIC_DEPTH',
    lithology: 'granite',
    interval: 'Pennsylvanian',
    eraKey: 'CARBONIFEROUS',
    ageFromMa: 323.2,
    ageToMa: 298.9,
  },
  {
    rockKey: 'BASALT',
    environment: 'VOLCANIC_SURFACE',
    lithology: 'basalt',
    interval: 'Miocene',
    eraKey: 'NEOGENE',
    ageFromMa: 23.03,
    ageToMa: 5.33,
  },
  {
    rockKey: 'GNEISS_SCHIST',
    environment: 'METAMORPHIC',
    lithology: 'gneiss',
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
