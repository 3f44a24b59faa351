import { create } from 'zustand';
import { listOf } from '@/contract/reading';
import { keepForPlayer } from '@/foundation/playerStorage';
import { UNSEEN_STONES_KEY } from '@/foundation/storageKeys';
import { unseenStone as storedStone, type UnseenStone } from './unseenStones';

/** Outlives the run, so that a closed app loses no stone. */
export const useUnseenStones = create<{ kept: readonly UnseenStone[] }>()(() => ({ kept: [] }));

keepForPlayer(useUnseenStones, UNSEEN_STONES_KEY, {
  load: (stored) => ({ kept: listOf(storedStone).read(stored) ?? [] }),
  save: ({ kept }) => kept,
});

export const unseenStone = (id: string): UnseenStone | undefined =>
  useUnseenStones.getState().kept.find(({ stoneId }) => stoneId === id);

const without = (id: string) =>
  useUnseenStones.getState().kept.filter(({ stoneId }) => stoneId !== id);

export const keepStone = (stone: UnseenStone): void =>
  useUnseenStones.setState({ kept: [...without(stone.stoneId), stone] });

/** Its inside has been seen, or there is none to see. */
export function dropStone(id: string): void {
  if (unseenStone(id)) useUnseenStones.setState({ kept: without(id) });
}
