import type { AlbumOutcome, AlbumReport } from '@/contract/album';
import type { ScanAnswer } from '@/contract/scan';

export type SummaryAlbumRow = {
  album: AlbumReport;
  variant: Exclude<AlbumOutcome, 'none'>;
  /** The count that the chip shows before the animation. */
  xFrom: number;
  /** True if the chip animates the change. */
  live: boolean;
  /** True for a real find. */
  confirmed: boolean;
};

/** `xBefore` is the cached count from before the scan. */
export function summaryAlbumRow(
  { status, album, card, replayed }: ScanAnswer,
  xBefore: number | null,
): SummaryAlbumRow | null {
  if (status !== 'card' || !album) return null;
  const row = { album, live: !replayed, confirmed: card?.kind === 'CONFIRMED' };
  const { outcome, x } = album;
  switch (outcome) {
    case 'newCell':
      return { ...row, variant: outcome, xFrom: replayed ? x : (xBefore ?? Math.max(0, x - 1)) };
    case 'goldCell': {
      const wasEmpty = !replayed && xBefore !== null && xBefore < x;
      return { ...row, variant: outcome, xFrom: wasEmpty ? xBefore : x };
    }
    case 'extra':
    case 'repeat':
      return { ...row, variant: outcome, xFrom: x };
    default:
      return null;
  }
}
