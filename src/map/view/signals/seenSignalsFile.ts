import { create } from 'zustand';
import { persistForPlayer } from '@/foundation/playerStorage';
import { STRONG_SIGNAL_SEEN_KEY } from '@/foundation/storageKeys';

const mostKept = 40;

const useSeenSignals = create<{ ids: ReadonlySet<string> }>()(() => ({ ids: new Set() }));

// Stored per player: the ids reveal where the player has been.
persistForPlayer(useSeenSignals, STRONG_SIGNAL_SEEN_KEY, {
  load: (stored) => {
    const ids = Array.isArray(stored) ? stored : [];
    return { ids: new Set(ids.filter((id): id is string => typeof id === 'string')) };
  },
  save: ({ ids }) => [...ids],
});

/** Signals that the player has seen before, oldest first. */
export const seenSignals = (): ReadonlySet<string> => useSeenSignals.getState().ids;

export function rememberSignals(ids: readonly string[]): void {
  if (ids.length === 0) return;
  const older = [...seenSignals()].filter((id) => !ids.includes(id));
  useSeenSignals.setState({ ids: new Set([...older, ...ids].slice(-mostKept)) });
}
