import { writtenNumber } from './writtenNumber';

/** How far the player has come, rounded down: what is not reached must not read as if it were. */
export function reachedNumber(value: number, lang: string, least: number, most = least): string {
  const steps = 10 ** most;
  // 4.35 times 100 is 434.99999999999994.
  return writtenNumber(Math.floor(value * steps + 1e-6) / steps, lang, least, most);
}
