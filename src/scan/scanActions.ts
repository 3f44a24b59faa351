import { api } from '@/api/api';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import { createIdempotencyKey } from '@/api/requestKey';
import type { LatLng } from '@/contract/calls';
import type { MapPoint } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import type { FixSignals } from '@/points/fix';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { dropScan, hasPendingScan, type PendingScan, pendingScans } from './pendingScansFile';
import { askForScan, insistOnScan } from './scanAttemptActions';
import type { ScanFailure } from './scanFailure';
import { tellOfScan } from './scanNewsActions';
import { scanRequestAtRest, useScanRequest } from './scanRequestStore';

export const newIdempotencyKey = () => createIdempotencyKey('scan');

type Owner = {
  /** `key` is the one that `run` returned. The scan may have been reported as failed before. */
  onResult: (answer: ScanAnswer, key: string) => void;
  onFailure: (failure: ScanFailure) => void;
};

/** Pauses between background retries. The last one is repeated. */
const pausesMs = [3000, 6000, 12_000, 30_000, 60_000];

const unanswered = () => pendingScans().filter(({ answer }) => !answer);

/** Sends scans one at a time, and repeats every request whose response was lost. */
export function createScanAction() {
  let owner: Owner | null = null;
  let awaited: PendingScan | null = null;
  /** A scan rejected with RATE_LIMITED. The next scan of its point reuses its request. */
  let held: PendingScan | null = null;
  /**
   * Responses of this session whose reports the player has not seen, with their idempotency keys.
   */
  const unseen = new Map<ScanAnswer, string>();
  /**
   * Results that arrived while no screen was mounted, for example when Android recreates the
   * activity.
   */
  let unheard: ((owner: Owner) => void)[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let tries = 0;

  const rest = (lastFailure: ScanFailure | null = null) => {
    awaited = null;
    const hasPendingAction = held !== null || unanswered().length > 0;
    useScanRequest.setState({ isPending: false, hasPendingAction, lastFailure });
  };

  const tell = (news: (owner: Owner) => void) => {
    if (owner) news(owner);
    else unheard.push(news);
  };

  const take = (scan: PendingScan, answer: ScanAnswer) => {
    const { idempotencyKey } = scan.body;
    // A background retry and the player's own scan may share one response.
    if (unseen.has(answer)) return;
    unseen.set(answer, idempotencyKey);
    if (awaited?.body.idempotencyKey === idempotencyKey) rest();
    tellOfScan(answer);
    tell(({ onResult }) => onResult(answer, idempotencyKey));
  };

  const play = async (scan: PendingScan) => {
    awaited = scan;
    held = null;
    useScanRequest.setState({ isPending: true, hasPendingAction: true, lastFailure: null });
    const outcome = await insistOnScan(scan, () => awaited === scan);
    if (outcome && 'answer' in outcome) {
      take(scan, outcome.answer);
      return catchUpSoon();
    }
    if (awaited !== scan) return;
    if (!outcome) return rest();
    const { failure } = outcome;
    if (failure.code === 'RATE_LIMITED' && !hasPendingScan(scan.body.idempotencyKey)) held = scan;
    rest(failure);
    tell(({ onFailure }) => onFailure(failure));
    catchUpLater();
  };

  /**
   * Reports the stored result again when the player scans a point without having seen its last
   * report.
   */
  const tellAgain = async (scan: PendingScan, answer: ScanAnswer) => {
    awaited = scan;
    useScanRequest.setState({ isPending: true, lastFailure: null });
    await null;
    if (awaited !== scan) return;
    rest();
    tell(({ onResult }) => onResult(answer, scan.body.idempotencyKey));
  };

  const catchUp = async () => {
    for (const scan of unanswered()) {
      const canAsk = network.isOnline() && appState.isActive() && useSession.getState().accessToken;
      if (!canAsk) return;
      const isAwaited = () => scan.body.idempotencyKey === awaited?.body.idempotencyKey;
      // Another `catchUp` or the player's own scan may have received its response by now.
      if (isAwaited() || !unanswered().includes(scan)) continue;
      const outcome = await askForScan(scan, isAwaited);
      if (!outcome) return;
      if ('answer' in outcome) take(scan, outcome.answer);
    }
    if (!awaited) rest(useScanRequest.getState().lastFailure);
    catchUpLater();
  };

  const catchUpLater = () => {
    clearTimeout(timer);
    if (unanswered().length === 0) return;
    timer = setTimeout(catchUp, pausesMs[Math.min(tries, pausesMs.length - 1)]);
    tries += 1;
  };

  const catchUpSoon = () => {
    clearTimeout(timer);
    tries = 0;
    void catchUp();
  };

  /**
   * Reports all results that no screen has received, including those of earlier sessions of this
   * player.
   */
  const handOver = () => {
    if (!owner) return;
    for (const news of unheard.splice(0)) news(owner);
    let hasStored = false;
    for (const { answer, body } of pendingScans()) {
      if (!answer || unseen.has(answer)) continue;
      hasStored = true;
      unseen.set(answer, body.idempotencyKey);
      // The report needs the scan's changes, but its walk may have ended long ago.
      api.applyOldScan({ ...answer, walk: null });
      owner.onResult(answer, body.idempotencyKey);
    }
    // Stored responses can be days old, and have just replaced newer data.
    if (hasStored) void invalidateGameQueries(queryClient);
  };

  // Clear the state of the old session. Stored scans belong to the player who made them.
  onPlayerChange(() => {
    clearTimeout(timer);
    held = null;
    awaited = null;
    unseen.clear();
    unheard = [];
    useScanRequest.setState(scanRequestAtRest);
  });

  return {
    /**
     * Starts retrying lost responses whenever the network, the app or the session becomes
     * available. Returns a function that stops it.
     */
    watch: () => {
      catchUpSoon();
      const stops = [
        network.subscribe((online) => online && catchUpSoon()),
        appState.subscribe((state) => state === 'active' && catchUpSoon()),
        useSession.subscribe((now, before) => {
          if (!now.accessToken || now.accessToken === before.accessToken) return;
          if (now.identity !== before.identity) handOver();
          catchUpSoon();
        }),
      ];
      return () => {
        clearTimeout(timer);
        for (const stop of stops) stop();
      };
    },
    /** Registers the listener for the results of all scans. Returns a function that removes it. */
    listen: (listener: Owner) => {
      // A copy, since every map passes the same listener. When Android recreates the activity, for
      // example after a change of font size, the old map may unmount after the new one is mounted.
      const own = { ...listener };
      owner = own;
      handOver();
      return () => {
        if (owner === own) owner = null;
      };
    },
    /**
     * Starts a scan and returns its idempotency key. Returns null and sends nothing while another
     * scan is pending.
     */
    run: (point: MapPoint | null, coords: LatLng, signals: FixSignals = {}): string | null => {
      if (awaited) return null;
      const id = point?.id;
      const isSame = ({ body }: PendingScan) => body.mapPointId === id;
      const kept = pendingScans().find(isSame);
      if (kept?.answer) {
        void tellAgain(kept, kept.answer);
        return kept.body.idempotencyKey;
      }
      const place = id === undefined ? {} : { mapPointId: id };
      const idempotencyKey = newIdempotencyKey();
      const body = { ...place, ...coords, idempotencyKey, ...signals };
      const again = held && isSame(held) ? held : kept;
      const scan = again ?? { body, at: Date.now(), answer: null };
      void play(scan);
      return scan.body.idempotencyKey;
    },
    retryPending: (): void => {
      if (!awaited && held) void play(held);
      else catchUpSoon();
    },
    clearFailure: (): void => useScanRequest.setState({ lastFailure: null }),
    /** Call this when the player has seen the report. Until then the response stays stored. */
    reportSeen: (answer: ScanAnswer): void => {
      dropScan(unseen.get(answer) ?? '');
      unseen.delete(answer);
    },
  };
}

export const scanAction = createScanAction();
