import type { QueryClient } from '@tanstack/react-query';
import { invalidateQuery } from './invalidateQueries';

/** All queries that a new creature can change. It may have been the player's goal. */
export const gameKeys = [
  ['me'],
  ['collection'],
  ['assemblies'],
  ['badges'],
  ['looks'],
  ['whereToLook', 'target'],
];

/**
 * Invalidates all queries that a scan, another player or another language can change, one after
 * another.
 */
export async function invalidateGameQueries(cache: QueryClient): Promise<void> {
  for (const queryKey of gameKeys) await invalidateQuery(cache, queryKey);
}
