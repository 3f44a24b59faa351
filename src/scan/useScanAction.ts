import { useEffect, useMemo, useRef, useState } from 'react';
import { api } from '@/api/api';
import type { MapPoint } from '@/contract/mapPoints';
import type { ScanAnswer, ScanRequest } from '@/contract/scan';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';
import type { FixSignals } from '@/points/fix';
import type { LatLng } from '@/points/geo';
import { onPlayerChange } from '@/session/sessionStore';
import { classifyScanError, type ScanFailure } from './scanFailure';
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

export type ScanAction = {
  /** False, and nothing is sent, while another scan is under way. */
  run: (point: MapPoint | null, coords: LatLng, signals?: FixSignals) => boolean;
  retryPending: () => void;
  isPending: boolean;
  hasPendingAction: boolean;
  lastFailure: ScanFailure | null;
  clearFailure: () => void;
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

type Shown = { isPending: boolean; hasPendingAction: boolean; lastFailure: ScanFailure | null };
const idle: Shown = { isPending: false, hasPendingAction: false, lastFailure: null };

/**
 * Sends scans, one at a time. The body of a scan whose outcome is unknown is kept, so that the next
 * try on the same point is recognised as the same scan.
 */
export function useScanAction(owner: Owner): ScanAction {
  const [shown, setShown] = useState(idle);
  const latest = useRef(owner);
  useEffect(() => {
    latest.current = owner;
  });

  const actions = useMemo(() => {
    let pending: ScanRequest | null = null;
    let inFlight: symbol | null = null;

    const settle = (next: Shown) => {
      inFlight = null;
      if (!pending) storeScan(null);
      setShown(next);
    };

    const send = async (body: ScanRequest) => {
      const flight = Symbol();
      inFlight = flight;
      pending = body;
      storeScan(body);
      setShown({ isPending: true, hasPendingAction: true, lastFailure: null });
      const outcome = await sendScan(body, () => inFlight === flight).then(
        (answer) => ({ answer }),
        (error: unknown) => ({ failure: classifyScanError(error) }),
      );
      if (inFlight !== flight) return;
      if ('answer' in outcome) {
        pending = null;
        settle(idle);
        useLowTideReminder.getState().noteScan(outcome.answer);
        latest.current.onResult(outcome.answer);
      } else {
        const { failure } = outcome;
        if (!failure.outcomeUnknown) pending = null;
        settle({ isPending: false, hasPendingAction: pending !== null, lastFailure: failure });
        latest.current.onFailure(failure);
      }
    };

    return {
      run: (point: MapPoint | null, coords: LatLng, signals: FixSignals = {}) => {
        if (inFlight) return false;
        const id = point?.id;
        const again = pending && pending.mapPointId === id ? pending : null;
        const place = id === undefined ? {} : { mapPointId: id };
        const fresh = () => ({ ...place, ...coords, idempotencyKey: newIdempotencyKey() });
        void send(again ?? { ...fresh(), ...signals });
        return true;
      },
      retryPending: () => {
        if (pending && !inFlight) void send(pending);
      },
      /** A scan that the last run of the app did not see answered still gets its report. */
      resume: () => {
        const body = inFlight ? null : storedScan();
        if (body) void send(body);
      },
      clearFailure: () => setShown((now) => ({ ...now, lastFailure: null })),
      /** The session is over. The phone keeps the scan for the player who made it, and for no other. */
      forget: () => {
        pending = null;
        inFlight = null;
        setShown(idle);
      },
    };
  }, []);

  useEffect(() => {
    actions.resume();
    return onPlayerChange(actions.forget);
  }, [actions]);

  const { run, retryPending, clearFailure } = actions;
  return useMemo(
    () => ({ ...shown, run, retryPending, clearFailure }),
    [shown, run, retryPending, clearFailure],
  );
}
