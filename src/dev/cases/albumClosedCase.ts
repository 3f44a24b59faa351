import type { AlbumScanEvent } from '@/api/stores/albumStore';
import { type AlbumScreenModel, albumScreenModel } from '@/collection/album/albumModel';
import type {
  Album,
  AlbumReport,
  AlbumSlot,
  AlbumVolume,
  CollectionAlbums,
  OtherAlbum,
} from '@/contract/album';
import type { CardGiftMark } from '@/contract/card';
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

function cellOf(position: number, closed: boolean, { study, ribbon }: Looks): AlbumSlot {
  const filled = position === 3 || position === 9 ? 'gold' : 'open';
  const state = closed ? filled : 'gray';
  const step = (position - 1) % 3;
  return {
    position,
    taxonId: String(9000 + position),
    state,
    name: (closed && genera[position - 1]) || null,
    silhouette: null,
    cardId: null,
    studyReady: false,
    ...(study && { studyStep: closed ? step + 1 : null, studyReady: closed && step === 0 }),
    ...(ribbon && ribbonState[ribbon] === state && { gift: ribbonOf(ribbon, position) }),
  };
}

/**
 * The album after the scan that completed a volume: that volume and the earlier ones are full, the
 * next one is empty.
 */
function preparedAlbum(report: AlbumReport, nextY: number | undefined, looks: Looks): Album {
  const { key, intervalKey, envFilter, region, nameQualified, ageFromMa, ageToMa } = report;
  const { widened, volumeCount } = report;
  const currentVolume = report.volume < volumeCount ? report.volume + 1 : null;
  const volumes = Array.from({ length: volumeCount }, (_, index): AlbumVolume => {
    const volume = index + 1;
    const closed = volume <= report.volume;
    const locked = volume > (currentVolume ?? report.volume);
    const y = closed ? report.y : (nextY ?? report.y);
    const cells = Array.from({ length: locked ? 0 : y }, (_cell, at) =>
      cellOf(at + 1, closed, looks),
    );
    return { volume, x: closed ? y : 0, y, closed, locked, cells };
  });
  return {
    ...{ key, intervalKey, envFilter, region, nameQualified, ageFromMa, ageToMa },
    ...{ widened, volumeCount, currentVolume, volumes },
    extras: [],
  };
}

function neighboursOf({ next }: AlbumReport): OtherAlbum[] {
  if (next?.kind !== 'nextAlbum' || !next.name || next.x === undefined || next.y === undefined) {
    return [];
  }
  const { key, intervalKey, envFilter, region, name, volume, x, y } = next;
  return [
    {
      ...{ key, intervalKey, envFilter, region, ...name, x, y },
      widened: false,
      volumeCount: volume,
      currentVolume: volume,
      extras: 0,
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
  const albums: CollectionAlbums = {
    current: preparedAlbum(report, nextY, { study, ribbon }),
    others: neighboursOf(report),
    earlyFinds: { count: 0, cardIds: [] },
  };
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
