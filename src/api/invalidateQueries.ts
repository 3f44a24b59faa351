import type { QueryClient, QueryKey } from '@tanstack/react-query';

/** Invalidates all queries at the same time, so that a slow one does not delay the others. */
export function invalidateAllQueries(cache: QueryClient): void {
  for (const { queryKey } of cache.getQueryCache().getAll()) void invalidateQuery(cache, queryKey);
}

/**
 * Invalidates a query after a change. Refetches it now if a mounted component uses it, else on next
 * use.
 */
export async function invalidateQuery(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  // TanStack Query does not restart a first load. Its response may be from before the change, so
  // invalidate again afterwards.
  const loading = cache
    .getQueryCache()
    .findAll({ queryKey, fetchStatus: 'fetching' })
    .some(({ state }) => state.data === undefined);
  await cache.invalidateQueries({ queryKey });
  if (loading) await cache.invalidateQueries({ queryKey });
}

/**
 * Changes cached data. A pending read may have been requested before the change and would undo it,
 * so it is restarted.
 */
export function patchQuery<Data>(
  cache: QueryClient,
  queryKey: QueryKey,
  change: (data: Data) => Data,
): void {
  cache.setQueriesData<Data>({ queryKey }, (data) => data && change(data));
  // Restarts nothing else: other languages would be refetched in the current one.
  void cache.invalidateQueries({ queryKey, fetchStatus: 'fetching', refetchType: 'all' });
}

/** Maximum time to wait for the refetch. */
const patienceMs = 1500;

/**
 * Refetches after a failed change: the server may have carried it out, and only the response was
 * lost.
 */
export async function refetchAfterFailure(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  const patience = new Promise((resolve) => setTimeout(resolve, patienceMs));
  await Promise.race([invalidateQuery(cache, queryKey), patience]);
}
