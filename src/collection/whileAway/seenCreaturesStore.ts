import { create } from 'zustand';
import { keepForPlayer } from '@/foundation/playerStorage';
import { SEEN_CREATURES_KEY } from '@/foundation/storageKeys';

/**
 * The cards of creatures that were completed while the player was away, and have been seen. The phone keeps
 * them until the server knows it, so that none shows itself twice.
 */
export const useSeenCreatures = create<{ cardIds: readonly string[] }>(() => ({ cardIds: [] }));

keepForPlayer(useSeenCreatures, SEEN_CREATURES_KEY, {
  load: (stored) => ({
    cardIds: Array.isArray(stored) ? stored.filter((id) => typeof id === 'string') : [],
  }),
  save: ({ cardIds }) => cardIds,
});
