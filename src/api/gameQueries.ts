import type { QueryClient } from '@tanstack/react-query';

const gameKeys = [
  ['me'],
  ['collection'],
  ['assemblies'],
  ['badges'],
  ['looks'],
  ['whereToLook', 'target'],
];

/** Reads again, one after another, whatever a scan, another player or another language changes. */
export async function invalidateGameQueries(cache: QueryClient): Promise<void> {
  for (const queryKey of gameKeys) {
    // A first load under way cannot be restarted, and may hold what was true before the change.
    const loading = cache
      .getQueryCache()
      .findAll({ queryKey, fetchStatus: 'fetching' })
      .some(({ state }) => state.data === undefined);
    await cache.invalidateQueries({ queryKey });
    if (loading) await cache.invalidateQueries({ queryKey });
  }
}
