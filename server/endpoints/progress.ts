import { z } from 'zod';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { offerAsk } from '../play/asks.ts';
import { takeBadgeUps } from '../play/badgeProgress.ts';
import { catchUp } from '../play/catchUp.ts';
import { badgeStatsOf } from '../play/counts.ts';
import { advanceKit } from '../play/kit.ts';
import { finishWalk, walkState } from '../play/walks.ts';
import { replaceTask, tellTask } from '../play/walkTasks.ts';
import { looksAnswer } from '../play/wardrobe.ts';
import { badgeList } from '../world/badges.ts';
import { lookById } from '../world/looks.ts';
import { latitude, longitude } from './checks.ts';

export const progressEndpoints = [
  endpoint('GET /v1/badges', (call) => {
    const { save } = catchUp(call);
    return { badges: badgeList(badgeStatsOf(save), save.badges) };
  }),
  endpoint('POST /v1/badges/seen', (call) => {
    const context = catchUp(call);
    takeBadgeUps(context);
    for (const badge of Object.values(context.save.badges)) badge.isNew = false;
  }),

  endpoint('GET /v1/looks', ({ player, lang }) => looksAnswer(player.save, lang)),
  endpoint(
    'POST /v1/looks/wear',
    ({ player: { save }, body, lang }) => {
      const rule = lookById(body.lookId);
      if (!rule || !save.looks[rule.id]) throw new HttpError(404, 'LOOK_NOT_OWNED');
      save.worn[rule.place] = rule.id;
      return looksAnswer(save, lang);
    },
    { body: { lookId: z.string() } },
  ),
  endpoint('POST /v1/looks/seen', ({ player: { save } }) => {
    for (const look of Object.values(save.looks)) look.isNew = false;
  }),

  endpoint(
    'POST /v1/me/starter-kit/events',
    (call) => ({ starterKit: advanceKit(catchUp(call), 'openAlbum') }),
    { body: { event: z.literal('albumOpened') } },
  ),
  endpoint('POST /v1/me/starter-kit/screen-seen', (call) => {
    const context = catchUp(call);
    context.save.kit.screenSeen = true;
    return { ask: offerAsk(context) };
  }),
  endpoint('POST /v1/me/newbie-week/seen', (call) => {
    const context = catchUp(call);
    const { week } = context.save;
    week.seen = week.days.length >= 7;
    return { ask: offerAsk(context) };
  }),

  endpoint(
    'POST /v1/walk-task/replace',
    (call) => {
      const context = catchUp(call);
      const { walkTask } = context.save;
      if (!walkTask) throw new HttpError(409, 'WALK_TASK_NONE');
      const { taskId = walkTask.id } = call.query;
      // The task was already replaced: the response was lost, or the request was sent twice.
      if (taskId !== walkTask.id) return { walkTask: tellTask(context) };
      if (walkTask.done) throw new HttpError(409, 'WALK_TASK_DONE');
      return { walkTask: replaceTask(context) };
    },
    {
      query: { taskId: z.string().optional() },
      body: { lat: latitude.optional(), lng: longitude.optional() },
    },
  ),

  endpoint('GET /v1/walks/summary', (call) => walkState(catchUp(call))),
  endpoint('POST /v1/walks/current/finish', (call) => {
    const context = catchUp(call);
    return { summary: finishWalk(context), ask: offerAsk(context) };
  }),
  endpoint('POST /v1/walks/:walkId/seen', ({ player: { save }, params }) => {
    if (save.walkSummary?.id === params.walkId) save.walkSummary = null;
  }),
];
