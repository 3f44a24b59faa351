import type { QueryClient, QueryKey } from '@tanstack/react-query';

/** After a change to everything: what one answer waits for holds up no other. */
export function readAllAgain(cache: QueryClient): void {
  for (const { queryKey } of cache.getQueryCache().getAll()) void readAgain(cache, queryKey);
}

/** Reads again what a change has outdated; what no screen shows is read at the next need. */
export async function readAgain(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  // A first load under way cannot be restarted, and may hold what was true before the change.
  const loading = cache
    .getQueryCache()
    .findAll({ queryKey, fetchStatus: 'fetching' })
    .some(({ state }) => state.data === undefined);
  await cache.invalidateQueries({ queryKey });
  if (loading) await cache.invalidateQueries({ queryKey });
}

/** So long an answer may take to tell how a change went. */
const patienceMs = 1500;

/** After a change that failed: it may have been made all the same, and only its answer was lost. */
export async function readOutcome(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  const patience = new Promise((resolve) => setTimeout(resolve, patienceMs));
  await Promise.race([readAgain(cache, queryKey), patience]);
}
