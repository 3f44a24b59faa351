import { api } from '@/api/api';
import { newRequestKey } from '@/api/requestKey';
import type { MapPoint } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import type { FixSignals } from '@/points/fix';
import type { LatLng } from '@/points/geo';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { dropScan, isScanKept, type KeptScan, keepScan, keptScans } from './keptScansFile';
import { askForScan, insistOnScan } from './scanAttemptActions';
import type { ScanFailure } from './scanFailure';
import { tellOfScan } from './scanNewsActions';
import { scanRequestAtRest, useScanRequest } from './scanRequestStore';

export const newIdempotencyKey = () => newRequestKey('scan');

type Owner = {
  /** `key` tells of which scan, as `run` has given it. It may have been given up for lost before. */
  onResult: (answer: ScanAnswer, key: string) => void;
  onFailure: (failure: ScanFailure) => void;
};

/** Between tries for scans that the player no longer waits for. The last pause goes on. */
const pausesMs = [3000, 6000, 12_000, 30_000, 60_000];

const unanswered = () => keptScans().filter(({ answer }) => !answer);

/** Sends scans, one at a time, and asks again for every one whose answer was lost. */
export function createScanAction() {
  let owner: Owner | null = null;
  let awaited: KeptScan | null = null;
  /** Refused for coming too soon: the next scan of its point is the same one. */
  let held: KeptScan | null = null;
  /** The answers of this run whose reports have not been seen, with the keys of their scans. */
  const unseen = new Map<ScanAnswer, string>();
  /** Came while no screen was there, as when Android builds the screen anew. */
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

  const take = (scan: KeptScan, answer: ScanAnswer) => {
    const { idempotencyKey } = scan.body;
    // The player may have waited for a scan that was being asked for again: both hear of its answer.
    if (unseen.has(answer)) return;
    unseen.set(answer, idempotencyKey);
    // First of all: the scan is spent, and its report must come whatever else goes wrong.
    keepScan({ ...scan, answer });
    if (awaited?.body.idempotencyKey === idempotencyKey) rest();
    tellOfScan(answer);
    tell(({ onResult }) => onResult(answer, idempotencyKey));
  };

  const play = async (scan: KeptScan) => {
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
    if (failure.code === 'RATE_LIMITED' && !isScanKept(scan.body.idempotencyKey)) held = scan;
    rest(failure);
    tell(({ onFailure }) => onFailure(failure));
    catchUpLater();
  };

  /** The player scans a place again without having seen what came of the last time. */
  const tellAgain = async (scan: KeptScan, answer: ScanAnswer) => {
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
      if (scan.body.idempotencyKey === awaited?.body.idempotencyKey) continue;
      const outcome = await askForScan(scan);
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

  /** What nobody has heard of yet, also from the last run or session of this player. */
  const handOver = () => {
    if (!owner) return;
    for (const news of unheard.splice(0)) news(owner);
    for (const { answer, body } of keptScans()) {
      if (!answer || unseen.has(answer)) continue;
      unseen.set(answer, body.idempotencyKey);
      api.foldScan(answer);
      owner.onResult(answer, body.idempotencyKey);
    }
  };

  // The session is over. The phone keeps the scans for the player who made them, and for no other.
  onPlayerChange(() => {
    clearTimeout(timer);
    held = null;
    awaited = null;
    unseen.clear();
    unheard = [];
    useScanRequest.setState(scanRequestAtRest);
  });

  return {
    /** Asks for lost answers as soon as that can help. Returns the function that ends it. */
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
    /** Tells the listener of each scan's outcome. Returns the function that ends that. */
    listen: (listener: Owner) => {
      owner = listener;
      handOver();
      return () => {
        if (owner === listener) owner = null;
      };
    },
    /** Gives the key of the scan. Null, and nothing is sent, while another one is under way. */
    run: (point: MapPoint | null, coords: LatLng, signals: FixSignals = {}): string | null => {
      if (awaited) return null;
      const id = point?.id;
      const isSame = ({ body }: KeptScan) => body.mapPointId === id;
      const kept = keptScans().find(isSame);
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
    /** The player has seen the report. Until then the phone keeps the answer. */
    reportSeen: (answer: ScanAnswer): void => {
      dropScan(unseen.get(answer) ?? '');
      unseen.delete(answer);
    },
  };
}

export const scanAction = createScanAction();
