import { describeError, logWalk } from '@/foundation/walkLog';

/**
 * Applies the parts of a response to the stores, in order. A part that throws is logged and
 * skipped: the server has already made the change, so the caller must get the response.
 */
export function applyResponse(parts: Record<string, () => void>): void {
  for (const [name, apply] of Object.entries(parts)) {
    try {
      apply();
    } catch (error) {
      logWalk('api', `apply ${name} failed: ${describeError(error)}`);
    }
  }
}
