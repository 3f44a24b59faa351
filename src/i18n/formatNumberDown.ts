import { formatNumber } from './formatNumber';

/** Formats a player's progress. Rounds down, so that a goal never seems reached before it is. */
export function formatNumberDown(value: number, lang: string, least: number, most = least): string {
  const steps = 10 ** most;
  // Corrects floating-point errors: 4.35 * 100 is 434.99999999999994.
  return formatNumber(Math.floor(value * steps + 1e-6) / steps, lang, least, most);
}
