import type { AlbumNameFields, AlbumNext, AlbumOutcome } from '../../src/contract/album.ts';
import type { CardKind } from '../../src/contract/card.ts';
import { type Genus, generaOfLayer } from './genera.ts';
import { type Layer, layerById, layers } from './layers.ts';

/** There is one album per layer, with genera from the whole world. */
const region = 'WORLD';
const mostCells = 6;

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

/**
 * Volumes are filled in order, common genera first. A volume is unlocked when the one before is
 * full, or as soon as it contains a find.
 */
export function volumesOf(layerId: string, cells: AlbumCells): Volume[] {
  const genera = generaOfLayer(layerId);
  const count = Math.ceil(genera.length / mostCells);
  const size = Math.ceil(genera.length / count);
  let areFull = true;
  return Array.from({ length: count }, (_, i) => {
    const own = genera.slice(i * size, (i + 1) * size);
    const x = own.filter((genus) => cells[genus.id]).length;
    const locked = !areFull && x === 0;
    const closed = areFull && x === own.length;
    areFull = closed;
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

/**
 * Adds a find to an album. A real find replaces a reconstruction; one without a cell goes into
 * `extras`.
 */
export function putInAlbum(
  layerId: string,
  content: AlbumContent,
  taxonId: string,
  kind: CardKind,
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

export const volumeInProgress = (layerId: string, cells: AlbumCells): Volume | null =>
  volumesOf(layerId, cells).find(({ closed }) => !closed) ?? null;

type Albums = Record<string, AlbumContent>;

const volumesOfAlbums = (albums: Albums) =>
  Object.entries(albums).flatMap(([key, { cells }]) => {
    const layer = layerOfAlbum(key);
    return layer ? [{ key, volumes: volumesOf(layer.id, cells) }] : [];
  });

/** Called for every point of a map, so it does not build the list of volumes. */
export const hasClosedVolume = (albums: Albums): boolean =>
  Object.entries(albums).some(([key, { cells }]) => {
    const layer = layerOfAlbum(key);
    return layer !== null && volumesOf(layer.id, cells)[0]!.closed;
  });

/** `albumKey|volume` of each full volume. */
export const closedVolumes = (albums: Albums): string[] =>
  volumesOfAlbums(albums).flatMap(({ key, volumes }) =>
    volumes.filter(({ closed }) => closed).map(({ volume }) => `${key}|${volume}`),
  );

/** Keys of the albums in which every volume is full. */
export const readLayers = (albums: Albums): string[] =>
  volumesOfAlbums(albums)
    .filter(({ volumes }) => volumes.every(({ closed }) => closed))
    .map(({ key }) => key);

/** The volume to continue with after a full one, or null if no begun album has one left. */
export function nextAfter(layerId: string, albums: Albums): AlbumNext | null {
  const contentOf = (layer: Layer) => albums[albumKeyOf(layer)];
  const own = volumeInProgress(layerId, contentOf(layerById(layerId)!)?.cells ?? {});
  if (own) return { kind: 'nextVolume', volume: own.volume };
  for (const layer of layers) {
    const content = contentOf(layer);
    const open = content && volumeInProgress(layer.id, content.cells);
    if (!open) continue;
    const { nameQualified, ageFromMa, ageToMa, ...album } = albumNameFields(layer);
    const name = { nameQualified, ageFromMa, ageToMa };
    return { kind: 'nextAlbum', ...album, name, volume: open.volume, x: open.x, y: open.y };
  }
  return null;
}
