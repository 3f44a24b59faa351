import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { getWalkTaskState } from '@/api/stores/walkTaskStore';
import { distanceMetersApprox, type LatLng } from '@/points/geo';

const aStepM = 1;
let measuredAt: LatLng | null = null;

/**
 * The server measures the player's way whenever it is asked for points, and only the player's record tells
 * how far a task to walk has come. Whoever has not moved since the last points has walked nothing.
 */
export function readWalkedWay(to: LatLng): void {
  const from = measuredAt;
  measuredAt = to;
  if (!from || distanceMetersApprox(from.lat, from.lng, to.lat, to.lng) < aStepM) return;
  const { task } = getWalkTaskState();
  if (task?.unit === 'km' && !task.done) void readAgain(queryClient, ME_KEY);
}
