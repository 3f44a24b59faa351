/** Where a bottom sheet is in its life. Once it leaves, nothing but its end is listened to. */
export type SheetPhase = 'still' | 'dragged' | 'leaving' | 'gone';

export type SheetEvent =
  | { kind: 'take' }
  | { kind: 'move' }
  /** `dy`: how far the finger has come since it touched, in px; `vy`: its speed, in px per ms. */
  | { kind: 'release'; dy: number; vy: number; locked: boolean }
  | { kind: 'terminate' }
  | { kind: 'close' }
  | { kind: 'exitEnded' };

/** What the sheet does next: follow the finger, spring back, slide out, or tell its owner. */
type SheetAct = 'follow' | 'return' | 'exit' | 'tellGone' | null;

const drag = { startPx: 12, directionRatio: 1.5, dismissPx: 90, dismissSpeed: 0.5 };

/** A touch that moved further than this and changed nothing is worth a line in the walk log. */
export const DEAD_DRAG_PX = 24;

/** Whether a finger on the handle pulls the sheet, and is no tap and no sideways swipe. */
export function takesDrag({ dx, dy }: { dx: number; dy: number }): boolean {
  return dy > drag.startPx && dy > drag.directionRatio * Math.abs(dx);
}

/** Where the finger was, and when, in ms. */
export type TracePoint = { at: number; y: number };

const SPEED_OVER_MS = 100;

/** The finger's speed downward as it lets go. One that has rested has none, however fast it came. */
export function speedAtRelease(trace: readonly TracePoint[], at: number): number {
  const recent = trace.filter((point) => at - point.at <= SPEED_OVER_MS);
  const first = recent[0];
  const last = recent.at(-1);
  return first && last && at > first.at ? (last.y - first.y) / (at - first.at) : 0;
}

/**
 * The way out of the screen, as shares of time and distance. It goes on at the finger's speed, in px
 * per ms, and gathers more; a sheet that was not thrown starts from rest.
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
