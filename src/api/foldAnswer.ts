import { describeError, logWalk } from '@/foundation/walkLog';

/**
 * Applies the parts of a response to the stores, in order. A part that throws is logged and
 * skipped: the server has already made the change, so the caller must get the response.
 */
export function foldAnswer(parts: Record<string, () => void>): void {
  for (const [name, fold] of Object.entries(parts)) {
    try {
      fold();
    } catch (error) {
      logWalk('api', `fold ${name} failed: ${describeError(error)}`);
    }
  }
}
