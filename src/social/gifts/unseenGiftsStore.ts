import { create } from 'zustand';
import { keepForPlayer } from '@/foundation/playerStorage';
import { UNSEEN_GIFTS_KEY } from '@/foundation/storageKeys';

/** Boxes that the player has asked to open, until what is in them has been seen. */
export const useUnseenGifts = create<{ keys: readonly string[] }>(() => ({ keys: [] }));

keepForPlayer(useUnseenGifts, UNSEEN_GIFTS_KEY, {
  load: (stored) => ({
    keys: Array.isArray(stored) ? stored.filter((key) => typeof key === 'string') : [],
  }),
  save: ({ keys }) => keys,
});

export function setGiftUnseen(key: string, isUnseen: boolean): void {
  const { keys } = useUnseenGifts.getState();
  if (keys.includes(key) === isUnseen) return;
  const others = keys.filter((other) => other !== key);
  useUnseenGifts.setState({ keys: isUnseen ? [...others, key] : others });
}
