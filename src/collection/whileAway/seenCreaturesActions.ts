import { api } from '@/api/api';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { useSeenCreatures } from './seenCreaturesStore';

export const markCreaturesSeen = (cardIds: readonly string[]): void =>
  useSeenCreatures.setState((seen) => ({ cardIds: [...new Set([...seen.cardIds, ...cardIds])] }));

/**
 * Reports seen creatures to the server, which then stops listing them. Retried at the next start if
 * it fails.
 */
export async function tellSeenCreatures(cardIds: readonly string[]): Promise<void> {
  try {
    await api.markAutoAssembledSeen([...cardIds]);
    await queryClient.invalidateQueries({ queryKey: ME_KEY }, { throwOnError: true });
    // Remove them only after `/v1/me` has been refetched. The old response still lists them, and
    // they would be shown again.
    useSeenCreatures.setState((seen) => ({
      cardIds: seen.cardIds.filter((id) => !cardIds.includes(id)),
    }));
  } catch {
    // The ids stay in the store, so the next start retries.
  }
}
