import {
  albumInk,
  albumName,
  albumNameOf,
  albumSubline,
  albumVolumeName,
} from '@/cards/albumNames';
import type { AlbumReport, AlbumSlot, OtherAlbum } from '@/contract/album';
import type { Translate } from '@/i18n/translate';
import type { AlbumScreenModel, AlbumScreenVolume } from '../album/albumModel';
import type { AlbumCoverState } from '../album/albumSummary';

/**
 * The album changes of the scan that filled the last cell. Null after a gift, or if the screen
 * opened without a scan.
 */
type ClosingEvent = AlbumReport | null;

type Opened = {
  albumKey: string;
  volume: number;
  /** Number of cells in the volume, if the caller provides it. */
  knownY: number | null;
  event: ClosingEvent;
};

type ClosedAlbum = {
  intervalKey: string;
  envFilter: string;
  ink: string;
  /** Without the volume number. */
  name: string;
  volumeName: string;
  cover: AlbumCoverState;
  /** Null if unknown, and for albums other than the current one. */
  cells: readonly AlbumSlot[] | null;
  y: number | null;
  volumes: readonly AlbumScreenVolume[] | null;
  /** The cell that the scan has filled. */
  lastPosition: number | null;
};

export function closedAlbum(
  t: Translate,
  { albumKey, volume, knownY, event }: Opened,
  model: AlbumScreenModel | null,
): ClosedAlbum {
  const album = model?.current?.key === albumKey ? model.current : null;
  const other = model?.others.find(({ key }) => key === albumKey) ?? null;
  const shown = filledVolume(
    album?.volumes.find((each) => each.volume === volume),
    event,
  );
  const told = event ?? other;

  const [keyInterval = '', keyFilter = 'ANY', region = 'WORLD'] = albumKey.split('|');
  const intervalKey = told?.intervalKey ?? keyInterval;
  const envFilter = told?.envFilter ?? keyFilter;
  const ink = albumInk(intervalKey);
  const name = told
    ? albumNameOf(t, told)
    : intervalKey
      ? albumName(t, intervalKey, envFilter)
      : t('album.title');
  const volumeName = albumVolumeName(t, name, volume);

  const y = shown?.y ?? event?.y ?? knownY ?? cellsOf(other, volume);
  const about = album ?? told ?? (keyInterval ? { region, widened: false } : null);
  const extras = album?.extras.length ?? event?.extras ?? other?.extras ?? 0;
  const cover: AlbumCoverState = about
    ? {
        kind: 'album',
        ink,
        name: volumeName,
        subline: albumSubline(t, about.region, about.widened),
        x: y,
        y,
        extras,
      }
    : { kind: 'loading' };

  const last = event?.cell?.volume === volume ? event.cell.position : null;
  const isShown = shown?.cells.some(({ position }) => position === last) === true;
  return {
    intervalKey,
    envFilter,
    ink,
    name,
    volumeName,
    cover,
    cells: shown?.cells ?? null,
    y,
    volumes: album?.volumes ?? null,
    lastPosition: isShown ? last : null,
  };
}

/**
 * The album list contains the cell count of one volume only: the one being filled, or else the last
 * one.
 */
function cellsOf(other: OtherAlbum | null, volume: number): number | null {
  return other && (other.currentVolume ?? other.volumeCount) === volume ? other.y : null;
}

/**
 * The volume after the scan. Adds the last cell to the cached data, so that the celebration does
 * not wait for a request.
 */
function filledVolume(
  volume: AlbumScreenVolume | undefined,
  event: ClosingEvent,
): AlbumScreenVolume | null {
  if (!volume || volume.locked) return null;
  if (volume.closed) return volume;
  if (event?.cell?.volume !== volume.volume) return null;
  const { position, state } = event.cell;
  const cells = volume.cells.map((cell): AlbumSlot => {
    if (cell.position === position) return { ...cell, state };
    return cell.state === 'gray' ? { ...cell, state: 'open' } : cell;
  });
  return { ...volume, cells, x: volume.y, closed: true };
}
