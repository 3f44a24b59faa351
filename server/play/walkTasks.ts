import { isKnownCode } from '../../src/contract/unknownCode.ts';
import type { WalkTask, WalkTaskAction } from '../../src/contract/walks.ts';
import { pick } from '../world/chance.ts';
import { distanceM } from '../world/position.ts';
import { siteById } from '../world/sites.ts';
import { count, newId, type RequestContext } from './requestContext.ts';
import { siteProgress } from './siteProgress.ts';

type TaskRule = Pick<WalkTask, 'kind' | 'target' | 'unit' | 'xp' | 'reason'>;

/** Some can be done in one walk, others need two. */
const tasks: readonly TaskRule[] = [
  { kind: 'scan', target: 3, unit: 'points', xp: 60, reason: null },
  { kind: 'scan', target: 5, unit: 'points', xp: 90, reason: null },
  { kind: 'scanNew', target: 3, unit: 'points', xp: 80, reason: null },
  { kind: 'scanNew', target: 4, unit: 'points', xp: 100, reason: null },
  { kind: 'walk', target: 1, unit: 'km', xp: 60, reason: null },
  { kind: 'walk', target: 1.5, unit: 'km', xp: 80, reason: null },
];
const weatherTask = { kind: 'weather', target: 1, unit: 'points', xp: 100 } as const;
const weatherWithinM = 3000;

/** A task to scan a nearby site again, if the weather has revived one. */
function weatherTaskOf(context: RequestContext): TaskRule | null {
  const { position, sites } = context.save;
  for (const [id, { completedAt }] of Object.entries(sites)) {
    const site = completedAt === null || !position ? null : siteById(id);
    if (!site || distanceM(site, position!) > weatherWithinM) continue;
    const reason = siteProgress(context, site).refresh.revivalReason;
    if (reason === 'rain' || reason === 'frost') return { ...weatherTask, reason };
  }
  return null;
}

function issue(context: RequestContext, not: WalkTask['kind'] | null): WalkTask {
  const weather = weatherTaskOf(context);
  const offered = weather ? [...tasks, weather] : tasks;
  const rule = pick(
    offered.filter(({ kind }) => kind !== not),
    context.chance,
  );
  return {
    id: newId('task'),
    issuedAt: context.now.toISOString(),
    progress: 0,
    done: false,
    ...rule,
  };
}

/** The response with the finished task may be lost, and requested again. */
const toldForMs = 5 * 60 * 1000;

/**
 * A finished task stays until the player has seen it and its day is over. On a walk past midnight
 * it stays until the walk ends, because the summary shows it.
 */
function isOver({ save, now, local }: RequestContext): boolean {
  const { day = '', toldAt = null } = save.walkTaskEnd ?? {};
  if (!save.walkTask?.done || toldAt === null || day >= local.day) return false;
  const isOnSameWalk = save.walk !== null && save.walk.startedAt <= toldAt;
  return !isOnSameWalk && now.getTime() - Date.parse(toldAt) > toldForMs;
}

function currentTask(context: RequestContext): WalkTask {
  const { save } = context;
  return save.walkTask && !isOver(context) ? save.walkTask : replaceTask(context);
}

/** Returns the task for a response, and records when it was first sent as finished. */
export function tellTask(context: RequestContext): WalkTask {
  const task = currentTask(context);
  if (task.done) {
    const { day, toldAt } = context.save.walkTaskEnd ?? { day: '', toldAt: null };
    context.save.walkTaskEnd = { day, toldAt: toldAt ?? context.now.toISOString() };
  }
  return task;
}

/** For tests: a task that one more point, or 100 metres, completes. */
export function nearlyDone(kind: WalkTask['kind'], now: Date): WalkTask {
  const rule = tasks.find((task) => task.kind === kind) ?? { ...weatherTask, reason: 'rain' };
  const progress = rule.target - (rule.unit === 'km' ? 0.1 : 1);
  return { id: newId('task'), issuedAt: now.toISOString(), done: false, ...rule, progress };
}

export function replaceTask(context: RequestContext): WalkTask {
  const { save } = context;
  const task = issue(context, save.walkTask?.kind ?? null);
  save.walkTask = task;
  save.walkTaskEnd = null;
  return task;
}

type TaskStep = { points?: number; newPoints?: number; revived?: number; km?: number };

/** Adds progress to the task. The caller has to add its experience, once. */
export function advanceTask(context: RequestContext, step: TaskStep): WalkTaskAction {
  const before = context.save.walkTask?.id;
  const task = currentTask(context);
  const issuedNow = task.id !== before;
  const steps = {
    scan: step.points,
    scanNew: step.newPoints,
    walk: step.km,
    weather: step.revived,
  };
  const by = task.done || !isKnownCode(task.kind, steps) ? 0 : (steps[task.kind] ?? 0);
  const progressBefore = task.progress;
  const progress = Math.min(task.target, Math.round((progressBefore + by) * 1000) / 1000);
  const completedNow = !task.done && progress >= task.target;
  const after = { ...task, progress, done: task.done || completedNow };
  context.save.walkTask = after;
  if (completedNow) {
    context.save.walkTaskEnd = { day: context.local.day, toldAt: null };
    count(context.save, 'walkTasks');
    if (task.kind === 'weather') count(context.save, 'weatherTasks');
  }
  return { task: after, progressBefore, advanced: by > 0, completedNow, issuedNow };
}
