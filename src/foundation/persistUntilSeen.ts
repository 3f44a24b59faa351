import { create } from 'zustand';
import { listOf, type Schema } from '@/contract/schema';
import { persistForPlayer } from './playerStorage';
import type { PlayerFile } from './storageKeys';

const mostKept = 20;

/**
 * Persists the player's requests until the player has seen the result. If a response was lost, the
 * same request is repeated; a new one could spend the item twice.
 */
export function persistUntilSeen<Entry>(
  key: PlayerFile,
  kind: Schema<Entry>,
  idOf: (entry: Entry) => string,
) {
  const useKept = create<{ kept: readonly Entry[] }>()(() => ({ kept: [] }));
  persistForPlayer(useKept, key, {
    load: (stored) => ({ kept: listOf(kind).read(stored) ?? [] }),
    save: ({ kept }) => (kept.length > 0 ? kept : null),
  });
  const all = () => useKept.getState().kept;
  const without = (id: string) => all().filter((entry) => idOf(entry) !== id);
  return {
    useKept,
    /** Least recently stored first. */
    all,
    find: (id: string): Entry | undefined => all().find((entry) => idOf(entry) === id),
    /** Replaces an entry with the same id. */
    keep: (entry: Entry): void =>
      useKept.setState({ kept: [...without(idOf(entry)), entry].slice(-mostKept) }),
    /** Call this once the result has been seen, or if there is none. */
    drop: (id: string): void => {
      const kept = without(id);
      if (kept.length < all().length) useKept.setState({ kept });
    },
  };
}
