import type {
  Album,
  AlbumReport,
  AlbumSlot,
  CollectionAlbums,
  OtherAlbum,
} from '../../src/contract/album.ts';
import type { CardKind } from '../../src/contract/card.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type { PlayerSave, SavedAlbum } from '../store/playerSave.ts';
import {
  albumKeyOf,
  albumNameFields,
  layerOfAlbum,
  nextAfter,
  putInAlbum,
  type Volume,
  volumesOf,
} from '../world/albums.ts';
import { type Genus, genusById, genusName } from '../world/genera.ts';
import type { Layer } from '../world/layers.ts';
import { giftOf } from './cards.ts';
import { otherLayer } from './goals.ts';
import type { RequestContext } from './requestContext.ts';
import { studyOf } from './study.ts';

const emptyAlbum = (): SavedAlbum => ({ cells: {}, extras: [] });

const currentVolume = (volumes: Volume[]): Volume | null =>
  volumes.find(({ closed }) => !closed) ?? null;

export function albumReportOf(save: PlayerSave, layer: Layer, volumeNumber?: number): AlbumReport {
  const album = save.albums[albumKeyOf(layer)] ?? emptyAlbum();
  const volumes = volumesOf(layer.id, album.cells);
  const shown = volumes[(volumeNumber ?? 0) - 1] ?? currentVolume(volumes) ?? volumes.at(-1)!;
  return {
    ...albumNameFields(layer),
    widened: false,
    volume: shown.volume,
    volumeCount: volumes.length,
    x: shown.x,
    y: shown.y,
    extras: album.extras.length,
  };
}

/** The album of the last find. */
export function currentAlbumReport(save: PlayerSave): AlbumReport | null {
  const layer = save.currentAlbum === null ? null : layerOfAlbum(save.currentAlbum);
  return layer ? albumReportOf(save, layer) : null;
}

/** Adds a find to the album of its layer, which becomes the current one. */
export function addToAlbum(
  context: RequestContext,
  layer: Layer,
  genus: Genus,
  kind: CardKind,
): AlbumReport {
  const { save } = context;
  const key = albumKeyOf(layer);
  const before = save.albums[key] ?? emptyAlbum();
  const change = putInAlbum(layer.id, before, genus.id, kind);
  save.albums[key] = { cells: change.cells, extras: [...change.extras] };
  save.currentAlbum = key;

  if (Object.keys(before.cells).length === 0) save.today.albumsBegun.push(key);
  if (change.closedNow) {
    const all = currentVolume(volumesOf(layer.id, change.cells)) === null;
    if (all && save.today.albumsBegun.includes(key)) save.tallies.oneDayAlbums = 1;
  }
  const next = change.closedNow ? (nextAfter(layer.id, save.albums) ?? otherLayer(context)) : null;
  return {
    ...albumReportOf(save, layer, change.cell?.volume),
    cell: change.cell,
    outcome: change.outcome,
    closedNow: change.closedNow,
    next,
  };
}

function slotOf(
  context: RequestContext,
  album: SavedAlbum,
  genus: Genus,
  position: number,
): AlbumSlot {
  const { save, lang } = context;
  const state = album.cells[genus.id];
  const card = save.creatures[genus.id];
  const study = card ? studyOf(card) : null;
  return {
    position,
    state: state ?? 'gray',
    taxonId: genus.id,
    name: state ? genusName(genus, lang) : null,
    silhouette: silhouetteOf(genus),
    cardId: card?.id ?? null,
    studyStep: study?.step ?? null,
    studyReady: study?.ready ?? false,
    gift: card ? giftOf(context, card) : null,
  };
}

/** Fields that an album has both in lists and on its own screen. */
function coverOf(save: PlayerSave, layer: Layer) {
  const album = save.albums[albumKeyOf(layer)] ?? emptyAlbum();
  const volumes = volumesOf(layer.id, album.cells);
  const cover = {
    ...albumNameFields(layer),
    widened: false,
    volumeCount: volumes.length,
    currentVolume: currentVolume(volumes)?.volume ?? null,
  };
  return { album, volumes, cover };
}

function albumOf(context: RequestContext, layer: Layer): Album {
  const { album, volumes, cover } = coverOf(context.save, layer);
  return {
    ...cover,
    extras: album.extras.flatMap((taxonId) => {
      const [card, genus] = [context.save.creatures[taxonId], genusById(taxonId)];
      if (!card || !genus) return [];
      return [
        { cardId: card.id, name: genusName(genus, context.lang), gift: giftOf(context, card) },
      ];
    }),
    volumes: volumes.map(({ genera, ...volume }) => ({
      ...volume,
      cells: volume.locked ? [] : genera.map((genus, i) => slotOf(context, album, genus, i + 1)),
    })),
  };
}

/** Other albums are listed with one volume: the current one, or the last if all are full. */
function otherAlbum(save: PlayerSave, layer: Layer): OtherAlbum {
  const { album, volumes, cover } = coverOf(save, layer);
  const { x, y } = currentVolume(volumes) ?? volumes.at(-1)!;
  return { ...cover, x, y, extras: album.extras.length };
}

/** Creatures in no album: they were found before albums existed. */
function earlyFinds({ creatures, albums }: PlayerSave): CollectionAlbums['earlyFinds'] {
  const listed = new Set(
    Object.values(albums).flatMap(({ cells, extras }) => [...Object.keys(cells), ...extras]),
  );
  const cardIds = Object.values(creatures)
    .filter(({ taxonId }) => !listed.has(taxonId))
    .map(({ id }) => id);
  return { count: cardIds.length, cardIds };
}

export function collectionAlbums(context: RequestContext): CollectionAlbums {
  const { albums, currentAlbum } = context.save;
  const current = currentAlbum === null ? null : layerOfAlbum(currentAlbum);
  const others = Object.keys(albums)
    .filter((key) => key !== currentAlbum)
    .flatMap((key) => layerOfAlbum(key) ?? []);
  return {
    current: current ? albumOf(context, current) : null,
    others: others.map((layer) => otherAlbum(context.save, layer)),
    earlyFinds: earlyFinds(context.save),
  };
}
