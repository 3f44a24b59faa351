import { availableParallelism, totalmem } from 'node:os';

/**
 * Number of workers for this machine's cores and memory. The system kills processes when memory
 * runs out.
 */
export function workers({ perCore, gigabytesEach }: { perCore: number; gigabytesEach: number }) {
  const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
  const allowed = Math.min(availableParallelism() * perCore, memory / 2 ** 30 / gigabytesEach);
  return Math.max(1, Math.floor(allowed));
}
