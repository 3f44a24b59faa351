import { isKnown } from '../../src/contract/newWord.ts';
import type { WalkTask, WalkTaskAction } from '../../src/contract/walks.ts';
import { pick } from '../world/chance.ts';
import { distanceM } from '../world/position.ts';
import { siteById } from '../world/sites.ts';
import { siteProgress } from './siteProgress.ts';
import { count, newId, type Turn } from './turn.ts';

type TaskRule = Pick<WalkTask, 'kind' | 'target' | 'unit' | 'xp' | 'reason'>;

/** Some take one walk, others two. */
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

/** The weather has uncovered fresh rock at a site that the player has read, not far away. */
function weatherTaskOf(turn: Turn): TaskRule | null {
  const { position, sites } = turn.save;
  for (const [id, { completedAt }] of Object.entries(sites)) {
    const site = completedAt === null || !position ? null : siteById(id);
    if (!site || distanceM(site, position!) > weatherWithinM) continue;
    const reason = siteProgress(turn, site).refresh.revivalReason;
    if (reason === 'rain' || reason === 'frost') return { ...weatherTask, reason };
  }
  return null;
}

function issue(turn: Turn, not: WalkTask['kind'] | null): WalkTask {
  const weather = weatherTaskOf(turn);
  const offered = weather ? [...tasks, weather] : tasks;
  const rule = pick(
    offered.filter(({ kind }) => kind !== not),
    turn.chance,
  );
  return { id: newId('task'), issuedAt: turn.now.toISOString(), progress: 0, done: false, ...rule };
}

/** The answer that told of the end may have been lost, and is asked for again. */
const toldForMs = 5 * 60 * 1000;

/**
 * A finished task stays until the player has seen it and its day is over. On a walk past midnight it also stays until
 * the walk ends, whose summary shows it.
 */
function isOver({ save, now, local }: Turn): boolean {
  const { day = '', toldAt = null } = save.walkTaskEnd ?? {};
  if (!save.walkTask?.done || toldAt === null || day >= local.day) return false;
  const isOnSameWalk = save.walk !== null && save.walk.startedAt <= toldAt;
  return !isOnSameWalk && now.getTime() - Date.parse(toldAt) > toldForMs;
}

function currentTask(turn: Turn): WalkTask {
  const { save } = turn;
  return save.walkTask && !isOver(turn) ? save.walkTask : replaceTask(turn);
}

/** The task as the player now reads it. */
export function tellTask(turn: Turn): WalkTask {
  const task = currentTask(turn);
  if (task.done) {
    const { day, toldAt } = turn.save.walkTaskEnd ?? { day: '', toldAt: null };
    turn.save.walkTaskEnd = { day, toldAt: toldAt ?? turn.now.toISOString() };
  }
  return task;
}

/** A task of this kind that one more point, or a hundred metres, will finish. */
export function nearlyDone(kind: WalkTask['kind'], now: Date): WalkTask {
  const rule = tasks.find((task) => task.kind === kind) ?? { ...weatherTask, reason: 'rain' };
  const progress = rule.target - (rule.unit === 'km' ? 0.1 : 1);
  return { id: newId('task'), issuedAt: now.toISOString(), done: false, ...rule, progress };
}

export function replaceTask(turn: Turn): WalkTask {
  const { save } = turn;
  const task = issue(turn, save.walkTask?.kind ?? null);
  Object.assign(save, { walkTask: task, walkTaskEnd: null });
  return task;
}

type TaskStep = { points?: number; newPoints?: number; revived?: number; km?: number };

/** Counts a step towards the task. Its experience is for the caller to add, once. */
export function advanceTask(turn: Turn, step: TaskStep): WalkTaskAction {
  const before = turn.save.walkTask?.id;
  const task = currentTask(turn);
  const issuedNow = task.id !== before;
  const steps = {
    scan: step.points,
    scanNew: step.newPoints,
    walk: step.km,
    weather: step.revived,
  };
  const by = task.done || !isKnown(task.kind, steps) ? 0 : (steps[task.kind] ?? 0);
  const progressBefore = task.progress;
  const progress = Math.min(task.target, Math.round((progressBefore + by) * 1000) / 1000);
  const completedNow = !task.done && progress >= task.target;
  const after = { ...task, progress, done: task.done || completedNow };
  turn.save.walkTask = after;
  if (completedNow) {
    turn.save.walkTaskEnd = { day: turn.local.day, toldAt: null };
    count(turn.save, 'walkTasks');
    if (task.kind === 'weather') count(turn.save, 'weatherTasks');
  }
  return { task: after, progressBefore, advanced: by > 0, completedNow, issuedNow };
}
