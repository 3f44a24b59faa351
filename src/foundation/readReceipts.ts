import { create } from 'zustand';
import { persistForPlayer } from './playerStorage';
import type { PlayerText } from './storageKeys';

/**
 * Persists ids that the player has seen until the server has confirmed them. If the server lists
 * one again, it is reported again. `fail` is called when a report fails.
 */
export function createReadReceipts(
  key: PlayerText,
  send: (id: string) => Promise<unknown>,
  fail: (id: string, error: unknown) => void,
) {
  const useSeen = create<{ ids: readonly string[] }>()(() => ({ ids: [] }));
  persistForPlayer(useSeen, key, {
    load: (stored) => ({ ids: stored?.split(';').filter(Boolean) ?? [] }),
    save: ({ ids }) => ids.join(';'),
  });
  const isSeen = (id: string): boolean => useSeen.getState().ids.includes(id);
  const tellSeen = async (id: string): Promise<void> => {
    if (!isSeen(id)) useSeen.setState(({ ids }) => ({ ids: [...ids, id] }));
    try {
      await send(id);
      useSeen.setState(({ ids }) => ({ ids: ids.filter((each) => each !== id) }));
    } catch (error) {
      fail(id, error);
    }
  };
  return { isSeen, tellSeen };
}
