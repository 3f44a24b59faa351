import { create } from 'zustand';
import { type Kind, listOf } from '@/contract/reading';
import { keepForPlayer } from './playerStorage';
import type { PlayerFile } from './storageKeys';

const mostKept = 20;

/**
 * What the player has asked for, until what came of it has been seen. It waits for them over restarts and
 * sessions: a lost answer is asked for again, and never replaced by a new attempt. `idOf` tells one from another.
 */
export function keepUntilSeen<Entry>(
  key: PlayerFile,
  kind: Kind<Entry>,
  idOf: (entry: Entry) => string,
) {
  const useKept = create<{ kept: readonly Entry[] }>()(() => ({ kept: [] }));
  keepForPlayer(useKept, key, {
    load: (stored) => ({ kept: listOf(kind).read(stored) ?? [] }),
    save: ({ kept }) => (kept.length > 0 ? kept : null),
  });
  const all = () => useKept.getState().kept;
  const without = (id: string) => all().filter((entry) => idOf(entry) !== id);
  return {
    useKept,
    /** Oldest first. */
    all,
    find: (id: string): Entry | undefined => all().find((entry) => idOf(entry) === id),
    /** In place of what was kept under the same id. */
    keep: (entry: Entry): void =>
      useKept.setState({ kept: [...without(idOf(entry)), entry].slice(-mostKept) }),
    /** It has been seen, or there is nothing to see. */
    drop: (id: string): void => {
      const kept = without(id);
      if (kept.length < all().length) useKept.setState({ kept });
    },
  };
}
