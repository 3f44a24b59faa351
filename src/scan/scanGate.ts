import type { TextKey } from '@/i18n/textKeys';

type Readiness = { fixKnown: boolean; inRange: boolean; scanPending: boolean };

/**
 * Why a scan cannot start now, as a dictionary key. Without a trusted position nobody is told to move
 * closer: the distance is not known.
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

/** What the map does when the sweep scene reports its first pass or its end. Only the first counts. */
export function dispatchScanTake(
  point: { id: string; inRange: boolean } | null,
  { fixKnown, scanPending, decided }: TakeContext,
): ScanTakeDecision {
  if (decided || !point) return { kind: 'none' };
  const reasonKey = scanBlockedReasonKey({ fixKnown, inRange: point.inRange, scanPending });
  return reasonKey ? { kind: 'blocked', reasonKey } : { kind: 'scan', pointId: point.id };
}

export type TakeEnd = { passesMade: number; ending: string };

/** A scene that was left before any pass has scanned nothing. */
export function takeStruckPoint({ passesMade, ending }: TakeEnd): boolean {
  return passesMade >= 1 || ending === 'completed' || ending === 'unresolved';
}
