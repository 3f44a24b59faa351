import { create } from 'zustand';
import { listOf, text } from '@/contract/schema';
import { persistForPlayer } from '@/foundation/playerStorage';
import { SEEN_CREATURES_KEY } from '@/foundation/storageKeys';

/**
 * Cards of creatures that were completed while the player was away and that the player has seen.
 * Persisted until the server has confirmed them, so that none is shown twice.
 */
export const useSeenCreatures = create<{ cardIds: readonly string[] }>(() => ({ cardIds: [] }));

persistForPlayer(useSeenCreatures, SEEN_CREATURES_KEY, {
  load: (stored) => ({ cardIds: listOf(text).read(stored) ?? [] }),
  save: ({ cardIds }) => cardIds,
});
