import { number, type Read, record } from '@/contract/reading';
import { scanAnswer, scanRequest } from '@/contract/scan';
import { keepUntilSeen } from '@/foundation/keptUntilSeen';
import { STORED_SCAN_KEY } from '@/foundation/storageKeys';

/** A scan whose result the player has not seen yet. */
const keptScan = record({
  body: scanRequest,
  at: number,
  /** The server's response, stored until the player has seen its report. */
  answer: scanAnswer.orNull,
});
export type KeptScan = Read<typeof keptScan>;

/**
 * How long the server remembers an idempotency key. A later repeat of the request would be a new
 * scan.
 */
const askedForMs = 24 * 60 * 60_000;

const {
  all,
  keep: keepScan,
  drop: dropScan,
} = keepUntilSeen(STORED_SCAN_KEY, keptScan, ({ body }) => body.idempotencyKey);

export { dropScan, keepScan };

/** Oldest first. */
export function keptScans(): readonly KeptScan[] {
  const now = Date.now();
  return all().filter(({ answer, at }) => answer || Math.abs(now - at) < askedForMs);
}

export const isScanKept = (key: string): boolean =>
  keptScans().some(({ body }) => body.idempotencyKey === key);
