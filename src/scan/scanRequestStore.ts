import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ScanFailure } from './scanFailure';

type ScanRequestState = {
  /** A request is pending. Stays true during the pauses between attempts. */
  isPending: boolean;
  /**
   * The result of the last scan is unknown, so the next attempt at its point repeats the same scan.
   */
  hasPendingAction: boolean;
  lastFailure: ScanFailure | null;
};

export const scanRequestAtRest: ScanRequestState = {
  isPending: false,
  hasPendingAction: false,
  lastFailure: null,
};

export const useScanRequest = createPlayerStore(scanRequestAtRest);
