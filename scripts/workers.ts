import { availableParallelism, totalmem } from 'node:os';

/** As many workers as the machine's cores and memory allow: one that runs out of memory is killed. */
export function workers({ perCore, gigabytesEach }: { perCore: number; gigabytesEach: number }) {
  const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
  const allowed = Math.min(availableParallelism() * perCore, memory / 2 ** 30 / gigabytesEach);
  return Math.max(1, Math.floor(allowed));
}
