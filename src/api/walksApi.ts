import type { AskCarrierAnswer, StarterKitEvent, StarterKitEventAnswer } from '@/contract/guidance';
import type { WalkFinishAnswer, WalkStateAnswer, WalkTaskReplaceAnswer } from '@/contract/walks';
import { apiPath } from './apiPath';
import { finiteAt, type LatLng } from './finiteAt';
import { foldAnswer } from './foldAnswer';
import { scannerLookTicket } from './stores/scannerStore';
import { applyStarterKitProgress } from './stores/starterKitStore';
import { applyReplacedWalkTask } from './stores/walkTaskStore';
import { get, post } from './verbs';

async function replaceWalkTask(at?: LatLng | null): Promise<WalkTaskReplaceAnswer> {
  const answer = await post<WalkTaskReplaceAnswer>('/v1/walk-task/replace', finiteAt(at));
  foldAnswer({ walkTask: () => applyReplacedWalkTask(answer.walkTask) });
  return answer;
}

async function postStarterKitEvent(event: StarterKitEvent): Promise<StarterKitEventAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await post<StarterKitEventAnswer>('/v1/me/starter-kit/events', { event });
  foldAnswer({ starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket) });
  return answer;
}

export const walksApi = {
  replaceWalkTask,
  getWalkState: () => get<WalkStateAnswer>('/v1/walks/summary'),
  finishWalk: () => post<WalkFinishAnswer>('/v1/walks/current/finish'),
  markWalkSeen: async (walkId: string) => post(apiPath`/v1/walks/${walkId}/seen`),

  postStarterKitEvent,
  markStarterKitScreenSeen: () => post<AskCarrierAnswer>('/v1/me/starter-kit/screen-seen'),
  markNewbieWeekSeen: () => post<AskCarrierAnswer>('/v1/me/newbie-week/seen'),
};
