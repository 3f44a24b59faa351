/** The state of a bottom sheet. While it is leaving, all events except `exitEnded` are ignored. */
export type SheetPhase = 'still' | 'dragged' | 'leaving' | 'gone';

export type SheetEvent =
  | { kind: 'take' }
  | { kind: 'move' }
  /** `dy` is the distance since the touch began, in px; `vy` the speed, in px per ms. */
  | { kind: 'release'; dy: number; vy: number; locked: boolean }
  | { kind: 'terminate' }
  | { kind: 'close' }
  | { kind: 'exitEnded' };

/** The next action. 'tellGone' calls the owner's `onClose`. */
type SheetAct = 'follow' | 'return' | 'exit' | 'tellGone' | null;

const drag = { startPx: 12, directionRatio: 1.5, dismissPx: 90, dismissSpeed: 0.5 };

/** A drag that is longer than this and has no effect is written to the walk log. */
export const DEAD_DRAG_PX = 24;

/** Whether a touch on the handle drags the sheet, and is not a tap or a sideways swipe. */
export function takesDrag({ dx, dy }: { dx: number; dy: number }): boolean {
  return dy > drag.startPx && dy > drag.directionRatio * Math.abs(dx);
}

/** The finger's position at a time in ms. */
export type TracePoint = { at: number; y: number };

const SPEED_OVER_MS = 100;

/** The finger's downward speed when released. It is 0 if the finger paused before. */
export function speedAtRelease(trace: readonly TracePoint[], at: number): number {
  const recent = trace.filter((point) => at - point.at <= SPEED_OVER_MS);
  const first = recent[0];
  const last = recent.at(-1);
  return first && last && at > first.at ? (last.y - first.y) / (at - first.at) : 0;
}

/**
 * Easing for sliding the sheet out. Starts at the finger's speed, in px per ms, and accelerates.
 */
export function exitCurve(speed: number, distance: number, ms: number): (share: number) => number {
  const push = Math.min(1, Math.max(0, (speed * ms) / distance));
  return (share) => push * share + (1 - push) * share ** 2;
}

export function nextSheet(phase: SheetPhase, event: SheetEvent): [SheetPhase, SheetAct] {
  if (phase === 'gone') return [phase, null];
  if (phase === 'leaving') {
    return event.kind === 'exitEnded' ? ['gone', 'tellGone'] : [phase, null];
  }
  if (event.kind === 'close') return ['leaving', 'exit'];
  if (phase === 'still') return event.kind === 'take' ? ['dragged', null] : [phase, null];
  switch (event.kind) {
    case 'move':
      return ['dragged', 'follow'];
    case 'release': {
      const thrown = event.dy > drag.dismissPx || event.vy > drag.dismissSpeed;
      return thrown && !event.locked ? ['leaving', 'exit'] : ['still', 'return'];
    }
    case 'terminate':
      return ['still', 'return'];
    default:
      return [phase, null];
  }
}
