import type { AlbumReport, CollectionAlbums } from '@/contract/album';
import { createPlayerStore } from './createPlayerStore';
import { createReadTicket } from './createReadTicket';

type Fill = { x: number; y: number };

type AlbumProgress = {
  key: string;
  volumeCount: number;
  /** Null when the album is complete, or when the next volume is not known yet. */
  currentVolume: number | null;
  volumes: Record<number, Fill>;
};

/** The volume in progress, as the album counter shows it. */
export type AlbumCounter = Fill & { key: string; volume: number; volumeCount: number };

/**
 * How the last scan changed the album. The counter animates from `xBefore`; null means no
 * animation.
 */
export type AlbumScanEvent = AlbumReport & { seq: number; xBefore: number | null };

type AlbumProgressState = {
  album: AlbumProgress | null;
  counter: AlbumCounter | null;
  scanEvent: AlbumScanEvent | null;
};

const initial: AlbumProgressState = { album: null, counter: null, scanEvent: null };
const useAlbumProgressStore = createPlayerStore(initial);

const readTicket = createReadTicket();
let lastSeq = 0;

export const useAlbumCounter = () => useAlbumProgressStore((state) => state.counter);
export const useAlbumScanEvent = () => useAlbumProgressStore((state) => state.scanEvent);
export const getAlbumProgress = () => useAlbumProgressStore.getState();

/** Changes with every find. */
export const albumReadTicket = readTicket.get;

function withCounter(album: AlbumProgress | null) {
  const volume = album?.currentVolume ?? null;
  const fill = volume === null ? undefined : album?.volumes[volume];
  const counter =
    album && volume !== null && fill
      ? { key: album.key, volume, volumeCount: album.volumeCount, ...fill }
      : null;
  return { album, counter };
}

export function applyMeAlbum(report: AlbumReport | null | undefined, ticket: number): void {
  if (report === undefined || !readTicket.isCurrent(ticket)) return;
  if (report === null) {
    useAlbumProgressStore.setState(withCounter(null));
    return;
  }
  const { key, volume, volumeCount, x, y } = report;
  const held = useAlbumProgressStore.getState().album;
  const closed = volume === volumeCount && x >= y;
  useAlbumProgressStore.setState(
    withCounter({
      key,
      volumeCount,
      currentVolume: closed ? null : volume,
      volumes: { ...(held?.key === key ? held.volumes : {}), [volume]: { x, y } },
    }),
  );
}

export function applyCollectionAlbums(
  albums: CollectionAlbums | null | undefined,
  ticket: number,
): void {
  if (!albums || !readTicket.isCurrent(ticket)) return;
  const { current } = albums;
  useAlbumProgressStore.setState(
    withCounter(
      current
        ? {
            key: current.key,
            volumeCount: current.volumeCount,
            currentVolume: current.currentVolume,
            volumes: Object.fromEntries(
              current.volumes.map(({ volume, x, y }) => [volume, { x, y }]),
            ),
          }
        : null,
    ),
  );
}

/** The value from which the counter animates, or null for no animation. */
function countBefore({ outcome, x }: AlbumReport, known: Fill | undefined): number | null {
  if (known) return Math.min(known.x, x);
  if (outcome === 'newCell') return Math.max(0, x - 1);
  return outcome === 'goldCell' ? null : x;
}

function currentVolumeAfter(report: AlbumReport, held: AlbumProgress | null): number | null {
  if (report.closedNow) {
    const next = report.next?.kind === 'nextVolume' ? report.next.volume : null;
    // A repeated response can be older than what is known: never go back to an earlier volume.
    return next && Math.max(next, held?.currentVolume ?? 0);
  }
  if (held) return held.currentVolume;
  return report.x < report.y ? report.volume : null;
}

export function applyScanAlbum(
  report: AlbumReport | null | undefined,
  { replayed }: { replayed: boolean },
): void {
  if (!report) {
    useAlbumProgressStore.setState({ scanEvent: null });
    return;
  }
  readTicket.renew();
  const { key, volume, volumeCount, x, y, outcome = 'none' } = report;
  const stored = useAlbumProgressStore.getState().album;
  const held = stored?.key === key ? stored : null;
  const known = held?.volumes[volume];

  let scanEvent: AlbumScanEvent | null = null;
  if (!replayed && outcome !== 'none') {
    lastSeq += 1;
    scanEvent = { ...report, seq: lastSeq, xBefore: countBefore(report, known) };
  }
  useAlbumProgressStore.setState({
    ...withCounter({
      key,
      volumeCount,
      currentVolume: currentVolumeAfter(report, held),
      volumes: { ...held?.volumes, [volume]: { x: Math.max(known?.x ?? 0, x), y } },
    }),
    scanEvent,
  });
}

export const dismissAlbumScanEvent = () => useAlbumProgressStore.setState({ scanEvent: null });
