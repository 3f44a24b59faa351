import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, useWindowDimensions } from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { logWalk } from '@/foundation/walkLog';
import { sheets } from '@/tokens/screens';
import { animateTo, fadeTo, springTo } from './motion';
import {
  exitCurve,
  nextSheet,
  type SheetEvent,
  type SheetPhase,
  speedAtRelease,
  type TracePoint,
  takesDrag,
} from './sheetMotion';
import type { SheetScrollGuard } from './sheetScrollGuard';

type Options = {
  logName: string;
  locked: boolean;
  scrollGuard: SheetScrollGuard | undefined;
  onClose: () => void;
};

type Surroundings = { height: number; onLeave: () => void };

const returnSpring = { tension: 60, friction: 9 };
/** Enough touch events to cover the time over which the speed is measured. */
const TRACE_LENGTH = 30;

/**
 * The sheet's position, and the drag gesture that moves it. `close` slides it out and then calls
 * `onClose`.
 */
export function useSheetMotion(options: Options) {
  const offset = useRef(new Animated.Value(0)).current;
  const opacity = useRef(new Animated.Value(1)).current;
  const { height } = useWindowDimensions();
  const [leaving, setLeaving] = useState(false);
  const now = { ...options, height, onLeave: () => setLeaving(true) };
  const latest = useRef(now);
  latest.current = now;

  const machine = useRef<ReturnType<typeof createMachine>>(null);
  machine.current ??= createMachine(offset, opacity, latest);

  useEffect(() => {
    const current = machine.current;
    current?.mount();
    return current?.unmount;
  }, []);

  return { offset, opacity, leaving, ...machine.current };
}

function createMachine(
  offset: Animated.Value,
  opacity: Animated.Value,
  latest: { readonly current: Options & Surroundings },
) {
  let phase: SheetPhase = 'still';
  let mounted = false;
  let isReturning = false;
  /**
   * The sheet's offset when the drag began. If it was still springing back, phones report the offset
   * a few frames later. It is null until then.
   */
  let base: number | null = 0;
  /**
   * The finger's distance when the drag began. The sheet moves from there, so that it does not
   * jump.
   */
  let slop = 0;
  let trace: TracePoint[] = [];
  let dragged = false;

  const send = (event: SheetEvent, dy = 0) => {
    const [next, act] = nextSheet(phase, event);
    phase = next;
    if (act === 'follow' && base !== null) offset.setValue(Math.max(0, base + dy));
    if (act === 'return') {
      isReturning = true;
      springTo(offset, 0, returnSpring).start(() => {
        isReturning = false;
      });
    }
    if (act === 'exit') leave(event.kind === 'release' ? event.vy : 0);
    if (act === 'tellGone') latest.current.onClose();
    return act;
  };

  const leave = (speed: number) => {
    const { height, onLeave } = latest.current;
    onLeave();
    const easing = exitCurve(speed, height, sheets.dismissMs);
    const exit = isMotionReduced()
      ? fadeTo(opacity, 0, sheets.dismissMs)
      : animateTo(offset, { delay: 0, dur: sheets.dismissMs }, { toValue: height, easing });
    exit.start(() => {
      // An interrupted exit counts as finished, unless the sheet was unmounted.
      if (mounted) send({ kind: 'exitEnded' });
    });
  };

  const pan = PanResponder.create({
    onStartShouldSetPanResponderCapture: ({ nativeEvent }) => {
      dragged = false;
      trace = [{ at: nativeEvent.timestamp, y: nativeEvent.pageY }];
      return false;
    },
    onMoveShouldSetPanResponder: (_event, gesture) => {
      if (latest.current.locked || phase !== 'still' || !takesDrag(gesture)) return false;
      slop = gesture.dy;
      return true;
    },
    onPanResponderGrant: () => {
      dragged = true;
      base = isReturning ? null : 0;
      offset.stopAnimation((value) => {
        base = value;
      });
      const { scrollGuard } = latest.current;
      if (scrollGuard) scrollGuard.claimedRef.current = true;
      send({ kind: 'take' });
    },
    onPanResponderMove: ({ nativeEvent }, gesture) => {
      trace = [...trace.slice(-TRACE_LENGTH), { at: nativeEvent.timestamp, y: gesture.moveY }];
      send({ kind: 'move' }, gesture.dy);
    },
    onPanResponderRelease: ({ nativeEvent }, gesture) => {
      if (phase !== 'dragged') return;
      const { locked, logName } = latest.current;
      const dy = slop + gesture.dy;
      const vy = speedAtRelease(trace, nativeEvent.timestamp);
      const left = send({ kind: 'release', dy, vy, locked }) === 'exit';
      logWalk('touch', `${logName}: pan ${left ? 'dismiss' : 'reset'} dy=${Math.round(dy)}`);
    },
    onPanResponderTerminate: () => void send({ kind: 'terminate' }),
  });

  return {
    panHandlers: pan.panHandlers,
    close: () => void send({ kind: 'close' }),
    /** Browsers also report a click at the end of a drag. Check this to ignore it. */
    wasDragged: () => dragged,
    mount: () => {
      mounted = true;
    },
    unmount: () => {
      mounted = false;
      offset.stopAnimation();
      opacity.stopAnimation();
    },
  };
}
