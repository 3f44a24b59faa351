import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ScanAnswer } from '@/contract/scan';
import type { MarkerPoint } from '@/points/reach';
import type { CtaRefusal } from './ctaRefusal';

export type ScanPhase = 'idle' | 'sweep' | 'latch';
/** The map's own sweep over the point that is scanned. */
export type SweepRecord = { point: MarkerPoint; startedAt: number; latchedAt: number | null };
export type ScanReport = { result: ScanAnswer; findShown: boolean; chargeShown: boolean };

/** The scene in which a scan is played. */
type OpenScene = {
  point: MarkerPoint;
  /** Tells one scan of a point from the next. */
  openedAt: number;
  /** It has sent its scan. */
  isTaken: boolean;
  /** What it has shown by itself, so that the report need not. Answers are told apart by identity. */
  revealed: ScanAnswer | null;
  charged: ScanAnswer | null;
};

/** A scan on its way from the player's touch to its report. */
export type ScanRun = {
  /** What was scanned last, and whether its sheet was left for it or the main button brought the point. */
  scanned: { pointId: string; isBrought: boolean } | null;
  /** The key of the scan whose answer the player waits for. Other answers were lost on their way at first. */
  awaited: string | null;
  phase: ScanPhase;
  sweep: SweepRecord | null;
  scene: OpenScene | null;
  /** The last answer, until its report is closed. */
  lastScanResult: ScanAnswer | null;
  report: ScanReport | null;
  /** The last answer that became a report. */
  handled: ScanAnswer | null;
  /** Answers that came too late for their scans. Their reports wait until the map is free. */
  late: readonly ScanAnswer[];
  /** What the main button says of the last scan that was refused. */
  refusal: CtaRefusal | null;
};

export const scanRunAtRest: ScanRun = {
  scanned: null,
  awaited: null,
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

export const scanRun = (): ScanRun => useScanRun.getState();
export const changeScanRun = (part: Partial<ScanRun>): void => useScanRun.setState(part);

/** What the open scene has done. */
export function noteScene(part: Partial<OpenScene>): void {
  const { scene } = scanRun();
  if (scene) changeScanRun({ scene: { ...scene, ...part } });
}

/** The scan is over, one way or the other. */
export function endScanRun(part: Partial<ScanRun> = {}): void {
  const { late, handled } = scanRun();
  changeScanRun({ ...scanRunAtRest, late, handled, ...part });
}

/** A scene or a report covers the map. */
export const coversMap = ({ scene, report }: ScanRun): boolean => scene !== null || report !== null;

/** The map belongs to a scan: nothing else is offered on it. */
export const isScanning = (run: ScanRun): boolean => coversMap(run) || run.phase !== 'idle';

/** The player has not yet seen all that scans have brought. */
export const hasScanToShow = (run: ScanRun): boolean => isScanning(run) || run.late.length > 0;
