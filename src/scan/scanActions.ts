import { api } from '@/api/api';
import type { MapPoint } from '@/contract/mapPoints';
import type { ScanAnswer, ScanRequest } from '@/contract/scan';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';
import type { FixSignals } from '@/points/fix';
import type { LatLng } from '@/points/geo';
import { onPlayerChange } from '@/session/sessionStore';
import { classifyScanError, type ScanFailure } from './scanFailure';
import { type ScanRequestState, scanRequestAtRest, useScanRequest } from './scanRequestStore';
import { storedScan, storeScan } from './storedScanFile';

const retryWaitsMs = [900, 2200];
const keyLetters = '0123456789abcdefghijklmnopqrstuvwxyz';

/** Unique, not secret: it only lets the server see that two requests are one scan. */
export function newIdempotencyKey(): string {
  const letter = () => keyLetters[Math.floor(Math.random() * keyLetters.length)];
  return `scan-${Date.now().toString(36)}-${Array.from({ length: 14 }, letter).join('')}`;
}

type Owner = {
  onResult: (answer: ScanAnswer) => void;
  onFailure: (failure: ScanFailure) => void;
};

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** `isWanted` is asked before a scan is sent again: the next player must not make it. */
async function sendScan(body: ScanRequest, isWanted: () => boolean): Promise<ScanAnswer> {
  for (let attempt = 0; ; attempt += 1) {
    try {
      return await api.scan(body);
    } catch (error) {
      const pause = retryWaitsMs[attempt];
      if (pause === undefined || !classifyScanError(error).autoRetryable) throw error;
      await wait(pause);
      if (!isWanted()) throw error;
    }
  }
}

/** Sends scans, one at a time. */
export function createScanAction() {
  let owner: Owner | null = null;
  /** Kept while its outcome is unknown, so that the next try on the same point is the same scan. */
  let pending: ScanRequest | null = null;
  let inFlight: symbol | null = null;

  const settle = (next: ScanRequestState) => {
    inFlight = null;
    if (!pending) storeScan(null);
    useScanRequest.setState(next);
  };

  const send = async (body: ScanRequest) => {
    const flight = Symbol();
    inFlight = flight;
    pending = body;
    storeScan(body);
    useScanRequest.setState({ isPending: true, hasPendingAction: true, lastFailure: null });
    const outcome = await sendScan(body, () => inFlight === flight).then(
      (answer) => ({ answer }),
      (error: unknown) => ({ failure: classifyScanError(error) }),
    );
    if (inFlight !== flight) return;
    if (!owner) {
      // No screen is there to show it. The next one finds the scan on the phone, and asks again.
      inFlight = null;
      useScanRequest.setState(scanRequestAtRest);
      return;
    }
    if ('answer' in outcome) {
      pending = null;
      settle(scanRequestAtRest);
      useLowTideReminder.getState().noteScan(outcome.answer);
      owner.onResult(outcome.answer);
    } else {
      const { failure } = outcome;
      if (!failure.outcomeUnknown) pending = null;
      settle({ isPending: false, hasPendingAction: pending !== null, lastFailure: failure });
      owner.onFailure(failure);
    }
  };

  /** A scan that the last run of the app did not see answered still gets its report. */
  const resume = () => {
    const body = inFlight ? null : storedScan();
    if (body) void send(body);
  };

  // The session is over. The phone keeps the scan for the player who made it, and for no other.
  onPlayerChange(() => {
    pending = null;
    inFlight = null;
    useScanRequest.setState(scanRequestAtRest);
  });

  return {
    /** Tells the listener of each scan's outcome. Returns the function that ends that. */
    listen: (listener: Owner) => {
      owner = listener;
      resume();
      return () => {
        if (owner === listener) owner = null;
      };
    },
    /** False, and nothing is sent, while another scan is under way. */
    run: (point: MapPoint | null, coords: LatLng, signals: FixSignals = {}): boolean => {
      if (inFlight) return false;
      const id = point?.id;
      const again = pending && pending.mapPointId === id ? pending : null;
      const place = id === undefined ? {} : { mapPointId: id };
      const fresh = () => ({ ...place, ...coords, idempotencyKey: newIdempotencyKey() });
      void send(again ?? { ...fresh(), ...signals });
      return true;
    },
    retryPending: (): void => {
      if (pending && !inFlight) void send(pending);
    },
    clearFailure: (): void => useScanRequest.setState({ lastFailure: null }),
  };
}

export const scanAction = createScanAction();
