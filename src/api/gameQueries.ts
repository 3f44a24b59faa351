import type { QueryClient } from '@tanstack/react-query';
import { readAgain } from './readAgain';

/** What a creature changes when it comes. It may have been the player's goal. */
export const gameKeys = [
  ['me'],
  ['collection'],
  ['assemblies'],
  ['badges'],
  ['looks'],
  ['whereToLook', 'target'],
];

/** Reads again, one after another, whatever a scan, another player or another language changes. */
export async function invalidateGameQueries(cache: QueryClient): Promise<void> {
  for (const queryKey of gameKeys) await readAgain(cache, queryKey);
}
