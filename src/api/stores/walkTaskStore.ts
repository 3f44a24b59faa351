import type { WalkTask, WalkTaskAction } from '@/contract/walks';
import { createPlayerStore } from './createPlayerStore';
import { createReadTicket } from './createReadTicket';

export type WalkTaskScanEvent = WalkTaskAction & { seq: number };
type WalkTaskCompletion = { seq: number; task: WalkTask; source: 'me' | 'scan' | 'terrain' };

type WalkTaskState = {
  task: WalkTask | null;
  scanEvent: WalkTaskScanEvent | null;
  completed: WalkTaskCompletion | null;
};

const initial: WalkTaskState = { task: null, scanEvent: null, completed: null };
const useWalkTaskStore = createPlayerStore(initial);

const readTicket = createReadTicket();
let lastSeq = 0;
const nextSeq = () => {
  lastSeq += 1;
  return lastSeq;
};

export const useWalkTask = () => useWalkTaskStore((state) => state.task);
export const useWalkTaskScanEvent = () => useWalkTaskStore((state) => state.scanEvent);
export const useWalkTaskCompleted = () => useWalkTaskStore((state) => state.completed);
export const getWalkTaskState = () => useWalkTaskStore.getState();

/** Changes with every action on the task. */
export const walkTaskReadTicket = readTicket.get;

const issueMoment = ({ issuedAt }: WalkTask) => Date.parse(issuedAt) || 0;

function isOlder(task: WalkTask, held: WalkTask | null): boolean {
  if (!held) return false;
  if (task.id !== held.id) return issueMoment(task) < issueMoment(held);
  return task.progress < held.progress || (held.done && !task.done);
}

export function applyMeWalkTask(task: WalkTask | null | undefined, ticket: number): void {
  if (task === undefined || !readTicket.isCurrent(ticket)) return;
  const held = useWalkTaskStore.getState().task;
  const finished = task?.done && held?.id === task.id && !held.done;
  useWalkTaskStore.setState(
    finished ? { task, completed: { seq: nextSeq(), task, source: 'me' } } : { task },
  );
}

export function applyWalkTaskAction(
  action: WalkTaskAction | null | undefined,
  { source, replayed = false }: { source: 'scan' | 'terrain'; replayed?: boolean },
): void {
  const fromScan = source === 'scan';
  if (!action) {
    if (fromScan) dismissWalkTaskScanEvent();
    return;
  }
  readTicket.renew();
  const { task, advanced, completedNow } = action;
  const change: Partial<WalkTaskState> = {};
  if (!isOlder(task, useWalkTaskStore.getState().task)) change.task = task;
  if (fromScan) change.scanEvent = !replayed && advanced ? { ...action, seq: nextSeq() } : null;
  if (!replayed && completedNow) change.completed = { seq: nextSeq(), task, source };
  useWalkTaskStore.setState(change);
}

export function applyReplacedWalkTask(task: WalkTask): void {
  readTicket.renew();
  // A scan may have advanced the new task before this response arrived.
  if (!isOlder(task, useWalkTaskStore.getState().task)) useWalkTaskStore.setState({ task });
}

export const dismissWalkTaskScanEvent = () => useWalkTaskStore.setState({ scanEvent: null });
export const dismissWalkTaskCompleted = () => useWalkTaskStore.setState({ completed: null });
