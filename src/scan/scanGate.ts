import type { TextKey } from '@/i18n/textKeys';
import type { SweepEnding } from './sweep/sweepState';

type Readiness = { fixKnown: boolean; inRange: boolean; scanPending: boolean };

/**
 * The reason why a scan cannot start now, as a translation key. Without a reliable position the
 * distance is unknown, so it does not ask the player to move closer.
 */
export function scanBlockedReasonKey({
  fixKnown,
  inRange,
  scanPending,
}: Readiness): TextKey | null {
  if (!fixKnown) return 'map.fixUnknownHint';
  if (!inRange) return 'map.closerToZone';
  return scanPending ? 'scan.error.scanInProgress' : null;
}

export function scanOpensScene(fastScan: boolean): boolean {
  return !fastScan;
}

export type ScanTakeDecision =
  { kind: 'none' } | { kind: 'blocked'; reasonKey: TextKey } | { kind: 'scan'; pointId: string };

type TakeContext = { fixKnown: boolean; scanPending: boolean; decided: boolean };

/**
 * Decides what to do when the sweep scene reports its first pass or its end. Only the first report
 * counts.
 */
export function dispatchScanTake(
  point: { id: string; inRange: boolean } | null,
  { fixKnown, scanPending, decided }: TakeContext,
): ScanTakeDecision {
  if (decided || !point) return { kind: 'none' };
  const reasonKey = scanBlockedReasonKey({ fixKnown, inRange: point.inRange, scanPending });
  return reasonKey ? { kind: 'blocked', reasonKey } : { kind: 'scan', pointId: point.id };
}

export type TakeEnd = { passesMade: number; ending: SweepEnding };

/**
 * True if the scene has scanned the point. A player who leaves before the first pass has scanned
 * nothing.
 */
export function takeStruckPoint({ passesMade, ending }: TakeEnd): boolean {
  return passesMade >= 1 || ending === 'completed' || ending === 'unresolved';
}
