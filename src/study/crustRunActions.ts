import { Animated } from 'react-native';
import { hapticCelebrateTick } from '@/foundation/haptics';
import { fadeTo } from '@/foundation/ui/motion';
import { createTrackedValue } from '@/platform/follow/createTrackedValue';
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

/** The current props of the screen that shows the stone. */
export type CrustOwner = {
  /** True once the content is known. Until then the last pieces do not fall. */
  allowAll: boolean;
  enabled: boolean;
  /** Called when a touch begins, before it removes anything. */
  onTouch: () => void;
  /** Called when the last piece falls. */
  onCleared: () => void;
};

/** A finger, with its position on the crust. */
export type CrustTouch = { id: number; at: Point };

const { fallMs, hapticEvery } = homeCall.rub;

/**
 * State of the crust, changed by fingers and timers without re-rendering the screen. Calls `onHeld`
 * when the last pieces have to wait for the response.
 */
export function createCrustRun(
  measured: readonly CrustPiece[],
  owner: CrustOwner,
  onHeld: () => void,
) {
  let pieces = measured;
  const order = diagonalOrder(pieces);
  const cap = crustCapCount(pieces.length);
  /** One value per piece: 0 in place, 1 fallen. */
  const values = pieces.map(() => createTrackedValue(0));
  const fallen = new Set<number>();
  /** The last position of each finger. Fingers that are missing here remove nothing. */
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

  /** Returns false if the piece cannot fall yet. */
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
    /** Updates the layout after the window was resized. Fallen pieces stay fallen. */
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
    /** Applies changed props. */
    follow: (next: CrustOwner) => {
      const freed = next.allowAll && !latest.allowAll;
      latest = next;
      if (freed && auto) startAuto();
    },
    /** Removes the crust automatically. */
    sweep: () => {
      auto = true;
      stepMs = sweepStepMs(pieces.length);
      if (returning) pendingSweep = true;
      else startAuto();
    },
    /**
     * Restores the whole crust. A finger that is still down removes nothing until it has been
     * lifted.
     */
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
