import type { AlbumNameFields, AlbumNext, AlbumOutcome } from '../../src/contract/album.ts';
import type { Kind } from '../../src/contract/card.ts';
import { type Genus, generaOfLayer } from './genera.ts';
import { type Layer, layerById, layers } from './layers.ts';

/** Every layer has one album. Its genera come from the whole world. */
const region = 'WORLD';
const cellsPerVolume = 6;

type AlbumCells = Record<string, 'open' | 'gold'>;
type AlbumContent = { cells: AlbumCells; extras: readonly string[] };
export type Volume = {
  volume: number;
  genera: readonly Genus[];
  x: number;
  y: number;
  closed: boolean;
  locked: boolean;
};

export const albumKeyOf = (layer: Layer): string =>
  `${layer.interval}|${layer.envFilter}|${region}`;

const byKey = new Map(layers.map((layer) => [albumKeyOf(layer), layer]));
export const layerOfAlbum = (key: string): Layer | null => byKey.get(key) ?? null;

export const albumNameFields = (layer: Layer): AlbumNameFields => ({
  key: albumKeyOf(layer),
  intervalKey: layer.interval,
  envFilter: layer.envFilter,
  region,
  nameQualified: false,
  ageFromMa: layer.ageFromMa,
  ageToMa: layer.ageToMa,
});

/** The common genera fill the first volume; the next opens when it is full. */
export function volumesOf(layerId: string, cells: AlbumCells): Volume[] {
  const genera = generaOfLayer(layerId);
  const count = Math.max(1, Math.round(genera.length / cellsPerVolume));
  const size = Math.ceil(genera.length / count);
  let open = true;
  return Array.from({ length: count }, (_, i) => {
    const own = genera.slice(i * size, (i + 1) * size);
    const x = own.filter((genus) => cells[genus.id]).length;
    const closed = x === own.length;
    const locked = !open;
    open = open && closed;
    return { volume: i + 1, genera: own, x, y: own.length, closed, locked };
  });
}

type AlbumChange = {
  cells: AlbumCells;
  extras: readonly string[];
  cell: { volume: number; position: number; taxonId: string; state: 'open' | 'gold' } | null;
  outcome: AlbumOutcome;
  closedNow: boolean;
};

/** Puts a find into an album. A real find outshines a reconstruction; one without a cell is kept beside. */
export function putInAlbum(
  layerId: string,
  content: AlbumContent,
  taxonId: string,
  kind: Kind,
): AlbumChange {
  const volumes = volumesOf(layerId, content.cells);
  const home = volumes.find((volume) => volume.genera.some((genus) => genus.id === taxonId));
  const unchanged = { ...content, cell: null, closedNow: false };
  if (!home) {
    if (kind !== 'CONFIRMED') return { ...unchanged, outcome: 'none' };
    if (content.extras.includes(taxonId)) return { ...unchanged, outcome: 'repeat' };
    return { ...unchanged, extras: [...content.extras, taxonId], outcome: 'extra' };
  }
  const before = content.cells[taxonId];
  const state: 'open' | 'gold' = kind === 'CONFIRMED' || before === 'gold' ? 'gold' : 'open';
  const position = home.genera.findIndex((genus) => genus.id === taxonId) + 1;
  const cell = { volume: home.volume, position, taxonId, state } as const;
  if (before === state) return { ...unchanged, cell, outcome: 'repeat' };
  const cells = { ...content.cells, [taxonId]: state };
  const after = volumesOf(layerId, cells)[home.volume - 1];
  return {
    cells,
    extras: content.extras,
    cell,
    outcome: state === 'gold' ? 'goldCell' : 'newCell',
    closedNow: !home.closed && after?.closed === true,
  };
}

/** Where to go on once a volume is full. */
export function nextAfter(
  layerId: string,
  volume: number,
  albums: Record<string, AlbumContent>,
): AlbumNext {
  const layer = layerById(layerId);
  const own = layer ? albums[albumKeyOf(layer)] : undefined;
  if (own && volumesOf(layerId, own.cells)[volume])
    return { kind: 'nextVolume', volume: volume + 1 };
  const started = layers.find((other) => {
    const content = albums[albumKeyOf(other)];
    return (
      other.id !== layerId &&
      content &&
      volumesOf(other.id, content.cells).some((item) => !item.closed)
    );
  });
  if (!started) return { kind: 'none' };
  const { key, intervalKey, envFilter, ...name } = albumNameFields(started);
  const current = volumesOf(started.id, albums[key]!.cells).find((item) => !item.closed)!;
  return {
    kind: 'nextAlbum',
    volume: current.volume,
    key,
    intervalKey,
    envFilter,
    region,
    name: { nameQualified: name.nameQualified, ageFromMa: name.ageFromMa, ageToMa: name.ageToMa },
    x: current.x,
    y: current.y,
  };
}
