import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ScanAnswer } from '@/contract/scan';
import type { MarkerPoint } from '@/points/reach';
import type { CtaRefusal } from './ctaRefusal';

type ScanPhase = 'idle' | 'sweep' | 'latch';
/** The sweep that the map itself shows over the scanned point. */
export type SweepRecord = { point: MarkerPoint; startedAt: number; latchedAt: number | null };
export type ScanReport = { result: ScanAnswer; findShown: boolean; chargeShown: boolean };

type OpenScene = {
  point: MarkerPoint;
  /** Distinguishes two scans of the same point. */
  openedAt: number;
  /** The scan was sent. */
  isTaken: boolean;
  /**
   * The response whose find the scene has already shown, so that the report can skip it. Compared
   * by identity.
   */
  revealed: ScanAnswer | null;
  charged: ScanAnswer | null;
};

export type ScanRun = {
  /**
   * The point scanned last. `isBrought`: the main button selected it, and its sheet was not open.
   */
  scanned: { pointId: string; isBrought: boolean } | null;
  /**
   * Idempotency key of the scan that the player is waiting for. Responses with another key are late
   * ones.
   */
  awaitedKey: string | null;
  phase: ScanPhase;
  sweep: SweepRecord | null;
  scene: OpenScene | null;
  /** The last response, until its report is closed. */
  lastScanResult: ScanAnswer | null;
  report: ScanReport | null;
  /** The last response that was shown as a report. */
  handled: ScanAnswer | null;
  /**
   * Responses that arrived after their scan was reported as failed. Their reports open when the map
   * is free.
   */
  late: readonly ScanAnswer[];
  refusal: CtaRefusal | null;
};

export const scanRunAtRest: ScanRun = {
  scanned: null,
  awaitedKey: null,
  phase: 'idle',
  sweep: null,
  scene: null,
  lastScanResult: null,
  report: null,
  handled: null,
  late: [],
  refusal: null,
};

export const useScanRun = createPlayerStore(scanRunAtRest);

export const { getState: scanRun, setState: changeScanRun } = useScanRun;

export function noteScene(part: Partial<OpenScene>): void {
  const { scene } = scanRun();
  if (scene) changeScanRun({ scene: { ...scene, ...part } });
}

export function endScanRun(part: Partial<ScanRun> = {}): void {
  const { late, handled } = scanRun();
  changeScanRun({ ...scanRunAtRest, late, handled, ...part });
}

export const coversMap = ({ scene, report }: ScanRun): boolean => scene !== null || report !== null;

/** True while a scan is running or shown. The map offers nothing else meanwhile. */
export const isScanning = (run: ScanRun): boolean => coversMap(run) || run.phase !== 'idle';

/** True until the player has seen the results of all scans. */
export const hasScanToShow = (run: ScanRun): boolean => isScanning(run) || run.late.length > 0;
