import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ScanFailure } from './scanFailure';

/** The scan under way, as far as the server is concerned. */
type ScanRequestState = {
  /** A request is on its way, the waits between tries included. */
  isPending: boolean;
  /** The outcome of the last scan is unknown: the next try on its point is the same scan. */
  hasPendingAction: boolean;
  lastFailure: ScanFailure | null;
};

export const scanRequestAtRest: ScanRequestState = {
  isPending: false,
  hasPendingAction: false,
  lastFailure: null,
};

export const useScanRequest = createPlayerStore(scanRequestAtRest);
