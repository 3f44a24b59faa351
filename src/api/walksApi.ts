import type { LatLng } from '@/contract/calls';
import type { StarterKitEvent, StarterKitEventAnswer } from '@/contract/guidance';
import type { WalkTaskReplaceAnswer } from '@/contract/walks';
import { applyResponse } from './applyResponse';
import { get, post } from './client';
import { positionParams } from './positionParams';
import { scannerLookTicket } from './stores/scannerStore';
import { applyStarterKitProgress } from './stores/starterKitStore';
import { applyReplacedWalkTask } from './stores/walkTaskStore';

async function replaceWalkTask(
  at?: LatLng | null,
  taskId?: string,
): Promise<WalkTaskReplaceAnswer> {
  const answer = await post('/v1/walk-task/replace', {
    query: { taskId },
    body: positionParams(at),
  });
  applyResponse({ walkTask: () => applyReplacedWalkTask(answer.walkTask) });
  return answer;
}

async function postStarterKitEvent(event: StarterKitEvent): Promise<StarterKitEventAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await post('/v1/me/starter-kit/events', { body: { event } });
  applyResponse({ starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket) });
  return answer;
}

export const walksApi = {
  replaceWalkTask,
  getWalkState: () => get('/v1/walks/summary'),
  finishWalk: () => post('/v1/walks/current/finish'),
  markWalkSeen: (walkId: string) => post('/v1/walks/:walkId/seen', { params: { walkId } }),

  postStarterKitEvent,
  markStarterKitScreenSeen: () => post('/v1/me/starter-kit/screen-seen'),
  markNewbieWeekSeen: () => post('/v1/me/newbie-week/seen'),
};
