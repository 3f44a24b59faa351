import { listOf, number, type Read, record } from '@/contract/reading';
import { scanAnswer, scanRequest } from '@/contract/scan';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { STORED_SCAN_KEY } from '@/foundation/storageKeys';
import { describeError, logWalk } from '@/foundation/walkLog';

/** A scan whose outcome the player has not seen yet. */
const keptScan = record({
  body: scanRequest,
  at: number,
  /** What the server has said, until its report has been seen. */
  answer: scanAnswer.orNull,
});
export type KeptScan = Read<typeof keptScan>;

/** For so long a server remembers the key of a request. Later the same request would be a new scan. */
const askedForMs = 24 * 60 * 60_000;
const mostKept = 20;

let scans: KeptScan[] | null = null;
const entry = openPlayerEntry(STORED_SCAN_KEY, () => {
  scans = null;
});

function read(): KeptScan[] {
  const stored = entry.read();
  // Earlier versions kept a single scan, and only until it was answered.
  return listOf(keptScan).read(Array.isArray(stored) ? stored : [stored]) ?? [];
}

/** Oldest first. They wait for the player who made them, over restarts and sessions. */
export function keptScans(): readonly KeptScan[] {
  scans ??= read();
  const now = Date.now();
  return scans.filter(({ answer, at }) => answer || Math.abs(now - at) < askedForMs);
}

function write(next: KeptScan[]): void {
  scans = next;
  try {
    entry.write(next.length > 0 ? next : null);
  } catch (error) {
    // They still hold for this run.
    logWalk('scan', `not kept: ${describeError(error)}`);
  }
}

const without = (key: string) => keptScans().filter(({ body }) => body.idempotencyKey !== key);

export const isScanKept = (key: string): boolean => without(key).length < keptScans().length;

export const keepScan = (scan: KeptScan): void =>
  write([...without(scan.body.idempotencyKey), scan].slice(-mostKept));

export function dropScan(key: string): void {
  if (isScanKept(key)) write(without(key));
}
