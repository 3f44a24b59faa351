import type { AlbumScanEvent } from '@/api/stores/albumStore';
import { type AlbumScreenModel, albumScreenModel } from '@/collection/album/albumModel';
import {
  type Album,
  type AlbumReport,
  type AlbumSlot,
  type CollectionAlbums,
  collectionAlbums,
  type OtherAlbum,
} from '@/contract/album';
import type { CardGiftMark } from '@/contract/card';
import { complete, type Sparse } from '@/contract/complete';
import type { ScannerState } from '@/contract/scanner';
import { DEV_GIFT_FROM } from './sampleNames';

/** The region in the keys of albums that exist only in cases. */
export const DEV_REGION = 'DEV';

const genera = [
  'Ophthalmosaurus',
  'Liopleurodon',
  'Cryptoclidus',
  'Metriorhynchus',
  'Leedsichthys',
  'Asteracanthus',
  'Hybodus',
  'Pachycormus',
  'Perisphinctes',
  'Kosmoceras',
  'Gryphaea',
  'Belemnotheutis',
];

/** Marks cells that were filled by gifts or trades. */
type AlbumRibbon = 'open' | 'gold' | 'tradeOpen' | 'tradeGold';
type Looks = { study: boolean; ribbon: AlbumRibbon | null };

const ribbonState = { open: 'open', gold: 'gold', tradeOpen: 'open', tradeGold: 'gold' } as const;

const ribbonOf = (ribbon: AlbumRibbon, position: number): CardGiftMark => ({
  ...(ribbon.startsWith('trade') && { kind: 'trade' }),
  from: position % 2 === 1 ? DEV_GIFT_FROM : null,
});

function cellOf(position: number, closed: boolean, { study, ribbon }: Looks): Sparse<AlbumSlot> {
  const filled = position === 3 || position === 9 ? 'gold' : 'open';
  const state = closed ? filled : 'gray';
  const step = (position - 1) % 3;
  return {
    position,
    taxonId: String(9000 + position),
    state,
    name: closed ? genera[position - 1] : null,
    ...(study && { studyStep: closed ? step + 1 : null, studyReady: closed && step === 0 }),
    ...(ribbon && ribbonState[ribbon] === state && { gift: ribbonOf(ribbon, position) }),
  };
}

/**
 * The album after the scan that completed a volume: that volume and the earlier ones are full, the
 * next one is empty.
 */
function preparedAlbum(report: AlbumReport, nextY = report.y, looks: Looks): Sparse<Album> {
  const { key, intervalKey, envFilter, region, nameQualified, ageFromMa, ageToMa } = report;
  const { widened, volumeCount } = report;
  const currentVolume = report.volume < volumeCount ? report.volume + 1 : null;
  return {
    ...{ key, intervalKey, envFilter, region, nameQualified, ageFromMa, ageToMa },
    ...{ widened, volumeCount, currentVolume },
    volumes: Array.from({ length: volumeCount }, (_, index) => {
      const volume = index + 1;
      const closed = volume <= report.volume;
      const locked = volume > (currentVolume ?? report.volume);
      const y = closed ? report.y : nextY;
      const cells = Array.from({ length: locked ? 0 : y }, (_cell, at) =>
        cellOf(at + 1, closed, looks),
      );
      return { volume, y, closed, locked, cells };
    }),
  };
}

function neighboursOf({ next }: AlbumReport): Sparse<OtherAlbum>[] {
  if (next?.kind !== 'nextAlbum' || !next.y) return [];
  const { key, intervalKey, envFilter, region, name, volume, x, y } = next;
  return [
    {
      ...{ key, intervalKey, envFilter, region, ...name, x, y },
      volumeCount: volume,
      currentVolume: volume,
    },
  ];
}

type AlbumClosedData = {
  /** In the format of the server's response. */
  albums: CollectionAlbums;
  model: AlbumScreenModel | null;
  event: AlbumScanEvent;
  scanner: ScannerState | null;
};

/** Data for the celebration of a complete volume, created from the scan's report alone. */
export function devAlbumClosedData(
  report: AlbumReport,
  scanner: ScannerState | null,
  nextY?: number,
  study = false,
  ribbon: AlbumRibbon | null = null,
): AlbumClosedData {
  const albums = complete(collectionAlbums, {
    current: preparedAlbum(report, nextY, { study, ribbon }),
    others: neighboursOf(report),
  });
  return {
    albums,
    model: albumScreenModel(albums),
    event: { ...report, seq: 0, xBefore: Math.max(0, report.x - 1) },
    scanner,
  };
}

type Held = AlbumClosedData & { key: string; volume: number };
let held: Held | null = null;

/** Prepares the celebration that follows this report. */
export function setDevAlbumClosed(
  report: AlbumReport,
  scanner: ScannerState | null,
  nextY?: number,
): void {
  const { key, volume } = report;
  held = { key, volume, ...devAlbumClosedData(report, scanner, nextY) };
}

/** Returns null for albums of a real player. */
export function devAlbumClosedFor(key: string, volume: number): Held | null {
  const isHeld = held?.key === key && held.volume === volume;
  return isHeld && key.split('|')[2] === DEV_REGION ? held : null;
}
