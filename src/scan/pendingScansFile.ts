import { scanAnswer, scanRequest } from '@/contract/scan';
import { type Infer, number, object } from '@/contract/schema';
import { persistUntilSeen } from '@/foundation/persistUntilSeen';
import { STORED_SCAN_KEY } from '@/foundation/storageKeys';

/** A scan whose result the player has not seen yet. */
const keptScan = object({
  body: scanRequest,
  at: number,
  /** The server's response, stored until the player has seen its report. */
  answer: scanAnswer.orNull,
});
export type PendingScan = Infer<typeof keptScan>;

/**
 * How long the server remembers an idempotency key. A later repeat of the request would be a new
 * scan.
 */
const askedForMs = 24 * 60 * 60_000;

const {
  all,
  keep: savePendingScan,
  drop: deletePendingScan,
} = persistUntilSeen(STORED_SCAN_KEY, keptScan, ({ body }) => body.idempotencyKey);

export { deletePendingScan as dropScan, savePendingScan as keepScan };

/** Least recently stored first. */
export function pendingScans(): readonly PendingScan[] {
  const now = Date.now();
  return all().filter(({ answer, at }) => answer || Math.abs(now - at) < askedForMs);
}

export const hasPendingScan = (key: string): boolean =>
  pendingScans().some(({ body }) => body.idempotencyKey === key);
