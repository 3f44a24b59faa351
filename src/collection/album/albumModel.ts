import type { Album, AlbumSlot, AlbumVolume, CollectionAlbums, OtherAlbum } from '@/contract/album';
import { ALBUM_VOLUME_SLOTS } from './albumSlots';

export type AlbumScreenVolume = AlbumVolume & { current: boolean };

/**
 * The album that the player is filling, for display. Its name does not say how deep its layer is,
 * unlike those in the list.
 */
export type AlbumScreenAlbum = Omit<Album, 'nameQualified' | 'volumes'> & {
  complete: boolean;
  volumes: readonly AlbumScreenVolume[];
};

export type AlbumScreenModel = {
  current: AlbumScreenAlbum | null;
  others: readonly OtherAlbum[];
  earlyFinds: CollectionAlbums['earlyFinds'];
};

/** Null if the player has no albums at all. */
export function albumScreenModel(
  albums: CollectionAlbums | null | undefined,
): AlbumScreenModel | null {
  if (!albums) return null;
  const { current, others, earlyFinds } = albums;
  return { current: current ? screenAlbum(current) : null, others, earlyFinds };
}

function screenAlbum({ nameQualified, ...album }: Album): AlbumScreenAlbum {
  const { currentVolume } = album;
  const volumes = [...album.volumes]
    .sort((a, b) => a.volume - b.volume)
    .map((volume) => ({
      ...volume,
      current: volume.volume === currentVolume,
      cells: volume.locked ? [] : cellsBySlot(volume.cells),
    }));
  return { ...album, complete: currentVolume === null, volumes };
}

const cellsBySlot = (cells: readonly AlbumSlot[]): AlbumSlot[] =>
  cells
    .filter(({ position }) => position >= 1 && position <= ALBUM_VOLUME_SLOTS)
    .sort((a, b) => a.position - b.position);
