import type { WalkTask, WalkTaskAction } from '../../src/contract/walks.ts';
import { pick } from '../world/chance.ts';
import { count, newId, type Turn } from './turn.ts';

type TaskRule = Pick<WalkTask, 'kind' | 'target' | 'unit' | 'xp' | 'reason'>;

const tasks: readonly TaskRule[] = [
  { kind: 'scan', target: 3, unit: 'points', xp: 60, reason: null },
  { kind: 'scanNew', target: 3, unit: 'points', xp: 80, reason: null },
  { kind: 'walk', target: 1.5, unit: 'km', xp: 80, reason: null },
];
const weatherTask: TaskRule = {
  kind: 'weather',
  target: 1,
  unit: 'points',
  xp: 100,
  reason: 'rain',
};

const hasRevivedSite = ({ save }: Turn): boolean =>
  Object.values(save.sites).some(({ completedAt }) => completedAt !== null);

function issue(turn: Turn, not: WalkTask['kind'] | null): WalkTask {
  const offered = hasRevivedSite(turn) ? [...tasks, weatherTask] : tasks;
  const rule = pick(
    offered.filter(({ kind }) => kind !== not),
    turn.chance,
  );
  return { id: newId('task'), issuedAt: turn.now.toISOString(), progress: 0, done: false, ...rule };
}

const issuedToday = ({ save, now }: Turn): boolean =>
  save.walkTask?.issuedAt.slice(0, 10) === now.toISOString().slice(0, 10);

/** A finished task stays to be seen until the next day brings a new one. */
export function currentTask(turn: Turn): WalkTask {
  const { save } = turn;
  if (!save.walkTask || (save.walkTask.done && !issuedToday(turn))) {
    save.walkTask = issue(turn, save.walkTask?.kind ?? null);
  }
  return save.walkTask;
}

export function replaceTask(turn: Turn): WalkTask {
  turn.save.walkTask = issue(turn, turn.save.walkTask?.kind ?? null);
  return turn.save.walkTask;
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
  const by = task.done ? 0 : (steps[task.kind] ?? 0);
  const progressBefore = task.progress;
  const progress = Math.min(task.target, Math.round((progressBefore + by) * 1000) / 1000);
  const completedNow = !task.done && progress >= task.target;
  const after = { ...task, progress, done: task.done || completedNow };
  turn.save.walkTask = after;
  if (completedNow) {
    count(turn.save, 'walkTasks');
    if (task.kind === 'weather') count(turn.save, 'weatherTasks');
  }
  return { task: after, progressBefore, advanced: by > 0, completedNow, issuedNow };
}
