import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { getWalkTaskState } from '@/api/stores/walkTaskStore';

/**
 * The server measures the player's way whenever it is asked for points. How far a task to walk has come
 * stands only in the player's record.
 */
export function readWalkedWay(): void {
  const { task } = getWalkTaskState();
  if (task?.kind === 'walk' && !task.done) void readAgain(queryClient, ME_KEY);
}
