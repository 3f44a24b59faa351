import { create } from 'zustand';
import type { PointRefresh, SiteReading } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { onPlayerChange } from '@/session/sessionStore';

/**
 * How far each scanned site was read, according to the scan's response. Used until the server's
 * points contain the same.
 */
type SiteReadingsState = {
  byPointId: ReadonlyMap<string, SiteReading>;
  rememberScan: (answer: ScanAnswer) => void;
  reset: () => void;
};

export const useSiteReadings = create<SiteReadingsState>((set) => ({
  byPointId: new Map(),
  rememberScan: ({ site, status, reading }) => {
    const id = site?.mapPointId;
    if (!id || status === 'no_content' || !reading) return;
    set(({ byPointId }) => ({ byPointId: new Map(byPointId).set(id, reading) }));
  },
  reset: () => set({ byPointId: new Map() }),
}));

// The next player on this phone has not read these sites.
onPlayerChange(() => useSiteReadings.getState().reset());

export function scanNeedsMapRefetch(status: ScanAnswer['status'], wasRevived: boolean): boolean {
  return status === 'sample' || status === 'card' || wasRevived;
}

export function siteFullyRead(
  reading: SiteReading | null | undefined,
  refresh: PointRefresh | null | undefined,
): boolean {
  return reading?.state === 'COMPLETED' && !refresh?.available;
}
