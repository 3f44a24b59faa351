import { describeError, logWalk } from '@/foundation/walkLog';

/**
 * Takes the parts of an answer into the game's stores, in order. What the server has done stays
 * done: a part that fails is logged, and the answer still reaches the caller.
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
