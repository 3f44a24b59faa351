import {
  type AlbumListName,
  albumInk,
  albumNameOf,
  albumSubline,
  albumVolumeName,
} from '@/cards/albumNames';
import type { AlbumExtra, AlbumSlot, OtherAlbum } from '@/contract/album';
import type { Translate } from '@/i18n/translate';
import type { AlbumScreenAlbum, AlbumScreenModel, AlbumScreenVolume } from './albumModel';

export type VolumeMark = { volume: number; locked: boolean };

/** One volume of an album, with its header and volume chips. */
export type AlbumSummary = {
  kind: 'album';
  key: string;
  ink: string;
  name: string;
  subline: string;
  volumes: readonly VolumeMark[];
  selected: number;
  x: number;
  y: number;
  closed: boolean;
  /** Null for other albums: the server sends only the cells of the current album. */
  cells: readonly AlbumSlot[] | null;
  extras: readonly AlbumExtra[];
};

export type AlbumSummaryState =
  | { kind: 'loading' }
  | { kind: 'error' }
  /** The player has no album yet. */
  | { kind: 'noKey' }
  | AlbumSummary;

export type AlbumCoverState =
  | { kind: 'loading' | 'noKey' | 'error' }
  | { kind: 'early'; count: number }
  | {
      kind: 'album';
      ink: string;
      name: string;
      subline: string;
      /** Null if the number of cells is unknown. */
      x: number | null;
      y: number | null;
      /** Number of real finds outside the album. */
      extras: number;
    };

/** The selected volume, with the key of the album that was shown at that time. */
export type ChosenVolume = { key: string; volume: number };

type Shown = {
  model: AlbumScreenModel | null;
  failed: boolean;
  other: OtherAlbum | null;
  chosen: ChosenVolume | null;
};

export function albumSummaryOf(t: Translate, shown: Shown): AlbumSummaryState {
  const { model, failed, other, chosen } = shown;
  if (!model) return { kind: failed ? 'error' : 'loading' };
  if (other) return summaryState(t, other);
  const album = model.current;
  const volume = album && shownVolume(album, chosen);
  if (!volume) return { kind: 'noKey' };
  return {
    kind: 'album',
    key: album.key,
    ink: albumInk(album.intervalKey),
    name: albumVolumeName(t, albumNameOf(t, album), volume.volume),
    subline: albumSubline(t, album.region, album.widened),
    volumes: album.volumes,
    selected: volume.volume,
    x: volume.x,
    y: volume.y,
    closed: volume.closed,
    cells: volume.cells,
    extras: album.extras,
  };
}

/** The selected volume unless it is locked, otherwise the one being filled. */
function shownVolume(
  album: AlbumScreenAlbum,
  chosen: ChosenVolume | null,
): AlbumScreenVolume | undefined {
  const { volumes } = album;
  const current = album.currentVolume ?? album.volumeCount;
  const wanted = chosen?.key === album.key ? chosen.volume : current;
  return (
    volumes.find(({ volume, locked }) => volume === wanted && !locked) ??
    volumes.find(({ volume }) => volume === current) ??
    volumes[0]
  );
}

/**
 * True if no volume has a find. A later volume unlocks with its first creature, or when all before
 * it are complete.
 */
export const isBlank = ({ x, extras, volumes }: AlbumSummary): boolean =>
  x === 0 && extras.length === 0 && volumes.every(({ volume, locked }) => volume === 1 || locked);

const volumeOf = ({ currentVolume, volumeCount }: OtherAlbum) => currentVolume ?? volumeCount;

export function summaryState(t: Translate, album: OtherAlbum): AlbumSummary {
  const selected = volumeOf(album);
  return {
    kind: 'album',
    key: album.key,
    ink: albumInk(album.intervalKey),
    name: albumVolumeName(t, albumNameOf(t, album), selected),
    subline: albumSubline(t, album.region),
    volumes: Array.from({ length: album.volumeCount }, (_, index) => ({
      volume: index + 1,
      locked: index + 1 > selected,
    })),
    selected,
    x: album.x,
    y: album.y,
    closed: album.currentVolume === null,
    cells: null,
    extras: [],
  };
}

/**
 * Caption of another album in the list. It starts with the detail that distinguishes albums of the
 * same name.
 */
export function summaryCaption(
  t: Translate,
  album: OtherAlbum,
  listed?: Omit<AlbumListName, 'name'>,
): string {
  const volume = album.volumeCount > 1 ? t('album.volume', { n: volumeOf(album) }) : null;
  const region = albumSubline(t, album.region);
  const parts = listed?.ageRange
    ? [listed.ageRange, listed.isElsewhere ? region : volume]
    : [volume, region];
  return parts.filter(Boolean).join(' · ');
}
