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
