import { create } from 'zustand';
import { walksApi } from '@/api/walksApi';
import { keepForPlayer } from '@/foundation/playerStorage';
import { TOLD_WALKS_KEY } from '@/foundation/storageKeys';
import { describeError, logWalk } from '@/foundation/walkLog';

/** Walks whose summary the player has seen, until the server has heard of it. */
const useToldWalks = create<{ ids: readonly string[] }>()(() => ({ ids: [] }));

keepForPlayer(useToldWalks, TOLD_WALKS_KEY, {
  load: (stored) => ({ ids: stored?.split(';').filter(Boolean) ?? [] }),
  save: ({ ids }) => ids.join(';'),
});

export const isWalkTold = (id: string): boolean => useToldWalks.getState().ids.includes(id);

/** Tells the server that the player has seen this summary; again, when that had been lost. */
export async function tellWalkSeen(id: string): Promise<void> {
  if (!isWalkTold(id)) useToldWalks.setState(({ ids }) => ({ ids: [...ids, id] }));
  try {
    await walksApi.markWalkSeen(id);
    useToldWalks.setState(({ ids }) => ({ ids: ids.filter((each) => each !== id) }));
  } catch (error) {
    logWalk('walk', `seen failed id=${id} ${describeError(error)}`);
  }
}
