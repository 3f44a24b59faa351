import { invalidateQuery } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { getWalkTaskState } from '@/api/stores/walkTaskStore';
import type { LatLng } from '@/contract/calls';
import { liveDistanceM } from '@/points/reach';

const aStepM = 1;
let measuredAt: LatLng | null = null;

/**
 * Refetches the progress of a walk task if the player has moved. The server adds up the distance
 * with each request for points, but returns it only in `/v1/me`.
 */
export function readWalkedWay(to: LatLng): void {
  const from = measuredAt;
  measuredAt = to;
  if (!from || liveDistanceM(from, to) < aStepM) return;
  const { task } = getWalkTaskState();
  if (task?.unit === 'km' && !task.done) void invalidateQuery(queryClient, ME_KEY);
}
