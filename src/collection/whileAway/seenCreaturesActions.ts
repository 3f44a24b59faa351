import { api } from '@/api/api';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { useSeenCreatures } from './seenCreaturesStore';

/** Tells the server, so that it speaks of them no more. What fails is told with the next ones, or at the next start. */
export async function tellSeenCreatures(): Promise<void> {
  const { cardIds } = useSeenCreatures.getState();
  if (cardIds.length === 0) return;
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

export function markCreaturesSeen(cardIds: readonly string[]): void {
  if (cardIds.length === 0) return;
  useSeenCreatures.setState((seen) => ({ cardIds: [...new Set([...seen.cardIds, ...cardIds])] }));
  void tellSeenCreatures();
}
