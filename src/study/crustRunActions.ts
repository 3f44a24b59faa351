import { Animated } from 'react-native';
import { hapticCelebrateTick } from '@/foundation/haptics';
import { fadeTo } from '@/foundation/ui/motion';
import { followed } from '@/platform/follow/followed';
import { duration } from '@/tokens/layout';
import { homeCall } from '@/tokens/screens';
import {
  type CrustPiece,
  crustCapCount,
  diagonalOrder,
  type Point,
  piecesUnderStroke,
  sweepStepMs,
} from './crustGeometry';

/** What the screen says of its stone now. */
export type CrustOwner = {
  /** It is known what is inside: every piece may fall. Until then the crust holds on to its last ones. */
  allowAll: boolean;
  /** Whether a new touch counts. */
  enabled: boolean;
  /** A touch begins, and has not taken anything yet. */
  onTouch: () => void;
  /** The last piece falls. */
  onCleared: () => void;
};

/** A finger, with where it stands on the crust. */
export type CrustTouch = { id: number; at: Point };

const { fallMs, hapticEvery } = homeCall.rub;

/**
 * The crust at work: one record, changed by fingers and timers, while the screen draws nothing anew.
 * `onHeld` hears that the last pieces hold on until the answer is there.
 */
export function createCrustRun(
  measured: readonly CrustPiece[],
  owner: CrustOwner,
  onHeld: () => void,
) {
  let pieces = measured;
  const order = diagonalOrder(pieces);
  const cap = crustCapCount(pieces.length);
  /** For each piece, from 0 in its place to 1 when it has fallen. */
  const values = pieces.map(() => followed(0));
  const fallen = new Set<number>();
  /** Where each finger was last. One that is not in here takes nothing. */
  const strokes = new Map<number, Point>();
  let latest = owner;
  let rubbed = 0;
  let auto = false;
  let stepMs: number = duration.stagger;
  let timer: ReturnType<typeof setInterval> | undefined;
  let returning: Animated.CompositeAnimation | null = null;
  let pendingSweep = false;

  const stop = () => {
    clearInterval(timer);
    timer = undefined;
  };

  /** False when the crust holds on to it. */
  const drop = (index: number): boolean => {
    const value = values[index];
    if (!value || fallen.has(index)) return true;
    if (!latest.allowAll && fallen.size >= cap) return false;
    fallen.add(index);
    fadeTo(value, 1, fallMs).start();
    if (fallen.size === pieces.length) {
      stop();
      latest.onCleared();
    }
    return true;
  };

  const sweepOne = () => {
    const next = order.find((index) => !fallen.has(index));
    if (next === undefined) return stop();
    if (drop(next)) return;
    stop();
    onHeld();
  };

  const startAuto = () => {
    if (timer !== undefined || returning || fallen.size === pieces.length) return;
    timer = setInterval(sweepOne, stepMs);
    sweepOne();
  };

  const rub = (from: Point, to: Point) => {
    for (const index of piecesUnderStroke(pieces, from, to)) {
      if (fallen.has(index)) continue;
      if (!drop(index)) break;
      rubbed += 1;
      if (rubbed % hapticEvery === 0) hapticCelebrateTick();
    }
    if (auto || fallen.size < cap) return;
    auto = true;
    stepMs = duration.stagger;
    startAuto();
  };

  const endReturn = () => {
    returning = null;
    fallen.clear();
    rubbed = 0;
    if (!pendingSweep) return;
    pendingSweep = false;
    startAuto();
  };

  return {
    values,
    /** The window may have changed its size; what has fallen stays so. */
    measure: (again: readonly CrustPiece[]) => {
      pieces = again;
    },
    takesTouches: () => latest.enabled && !returning,
    touch: (touches: readonly CrustTouch[]) => {
      for (const { id, at } of touches) {
        if (strokes.has(id) || !latest.enabled || returning) continue;
        strokes.set(id, at);
        latest.onTouch();
        rub(at, at);
      }
    },
    move: (touches: readonly CrustTouch[]) => {
      for (const { id, at } of touches) {
        const last = strokes.get(id);
        if (!last) continue;
        strokes.set(id, at);
        rub(last, at);
      }
    },
    lift: (touches: readonly Pick<CrustTouch, 'id'>[]) => {
      for (const { id } of touches) strokes.delete(id);
    },
    liftAll: () => strokes.clear(),
    /** What the screen says has changed. */
    follow: (next: CrustOwner) => {
      const freed = next.allowAll && !latest.allowAll;
      latest = next;
      if (freed && auto) startAuto();
    },
    /** Comes off by itself. */
    sweep: () => {
      auto = true;
      stepMs = sweepStepMs(pieces.length);
      if (returning) pendingSweep = true;
      else startAuto();
    },
    /** Comes back whole. A finger that is still down takes nothing until it has been lifted. */
    restore: () => {
      stop();
      auto = false;
      pendingSweep = false;
      strokes.clear();
      const before = returning;
      const run = Animated.parallel([...fallen].map((index) => fadeTo(values[index]!, 0, fallMs)));
      returning = run;
      before?.stop();
      run.start(() => {
        if (returning === run) endReturn();
      });
    },
    end: () => {
      stop();
      const run = returning;
      returning = null;
      run?.stop();
    },
  };
}
