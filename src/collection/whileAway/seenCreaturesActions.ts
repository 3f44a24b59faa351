import { api } from '@/api/api';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { useSeenCreatures } from './seenCreaturesStore';

export const markCreaturesSeen = (cardIds: readonly string[]): void =>
  useSeenCreatures.setState((seen) => ({ cardIds: [...new Set([...seen.cardIds, ...cardIds])] }));

/** Tells the server, so that it speaks of them no more. What fails is told at the next start. */
export async function tellSeenCreatures(cardIds: readonly string[]): Promise<void> {
  try {
    await api.markAutoAssembledSeen([...cardIds]);
    await queryClient.invalidateQueries({ queryKey: ME_KEY });
    // Only now does no answer name them any more.
    useSeenCreatures.setState((seen) => ({
      cardIds: seen.cardIds.filter((id) => !cardIds.includes(id)),
    }));
  } catch {
    // The phone still knows it.
  }
}
