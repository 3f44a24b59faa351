import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ScanAnswer } from '@/contract/scan';
import type { MarkerPoint } from '@/points/reach';
import type { CtaRefusal } from './ctaRefusal';

export type ScanPhase = 'idle' | 'sweep' | 'latch';
/** The map's own sweep over the point that is scanned. */
export type SweepRecord = { point: MarkerPoint; startedAt: number; latchedAt: number | null };
export type ScanReport = { result: ScanAnswer; findShown: boolean; chargeShown: boolean };
/** The scene in which a scan is played; its generation tells one scan of a point from the next. */
type OpenScene = { point: MarkerPoint; generation: number };

/** A scan on its way from the player's touch to its report, as the map tab draws it. */
export type ScanRun = {
  phase: ScanPhase;
  sweep: SweepRecord | null;
  scene: OpenScene | null;
  /** The last answer, until its report is closed. */
  lastScanResult: ScanAnswer | null;
  report: ScanReport | null;
  /** Answers that were lost on their way at first. Their reports wait until the map is free. */
  late: readonly ScanAnswer[];
  /** What the main button says of the last scan that was refused. */
  refusal: CtaRefusal | null;
};

export const scanRunAtRest: ScanRun = {
  phase: 'idle',
  sweep: null,
  scene: null,
  lastScanResult: null,
  report: null,
  late: [],
  refusal: null,
};

export const useScanRun = createPlayerStore(scanRunAtRest);

/** A scene or a report covers the map. */
export const coversMap = ({ scene, report }: ScanRun): boolean => scene !== null || report !== null;

/** The map belongs to a scan: nothing else is offered on it. */
export const isScanning = (run: ScanRun): boolean => coversMap(run) || run.phase !== 'idle';

/** The player has not yet seen all that scans have brought. */
export const hasScanToShow = (run: ScanRun): boolean => isScanning(run) || run.late.length > 0;
