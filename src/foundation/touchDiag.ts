import { type RefObject, useEffect, useMemo } from 'react';
import type {
  GestureResponderEvent,
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
} from 'react-native';
import { monotonicNow } from '@/platform/clock/clock';
import { openLayers } from './openLayers';
import { DEAD_DRAG_PX } from './ui/sheetMotion';
import { logWalk } from './walkLog';

/**
 * From 17 ms on, Android drops events without sending the last one, so a list would not know that
 * it has reached its end.
 */
const scrollEventMs = 16;
const snapshotWithinMs = 120;
const checkAfterMs = 1500;

function logDeadDrag(what: string): void {
  logWalk('touch', `дэд-драг: ${what} over=${openLayers().join('+') || 'none'}`);
}

type ListDrags = {
  axis?: 'x' | 'y';
  onTouch?: () => void;
  onScroll: (list: NativeScrollEvent) => void;
  /** Called after a drag without any scroll event. `px` is negative upwards and to the left. */
  onDeadDrag: (px: number) => void;
};

/** Creates touch handlers that notice when a drag does not scroll the list. */
export function watchListDrags({ axis = 'y', onTouch, onScroll, onDeadDrag }: ListDrags) {
  let start = 0;
  let drag = 0;
  let scrolled = false;
  const finger = ({ nativeEvent }: GestureResponderEvent) =>
    axis === 'x' ? nativeEvent.pageX : nativeEvent.pageY;
  const forget = () => {
    drag = 0;
  };
  return {
    scrollEventThrottle: scrollEventMs,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolled = true;
      onScroll(nativeEvent);
    },
    onTouchStart: (event: GestureResponderEvent) => {
      start = finger(event);
      drag = 0;
      scrolled = false;
      onTouch?.();
    },
    onTouchMove: (event: GestureResponderEvent) => {
      const moved = finger(event) - start;
      if (Math.abs(moved) > Math.abs(drag)) drag = moved;
    },
    onTouchEnd: () => {
      if (Math.abs(drag) >= DEAD_DRAG_PX && !scrolled) onDeadDrag(drag);
      forget();
    },
    onTouchCancel: forget,
  };
}

/**
 * Returns touch handlers for a scrolling list. They log a drag that should have scrolled the list
 * but did not.
 */
export function useDeadDragDiag(name: string, axis: 'x' | 'y' = 'y') {
  return useMemo(() => {
    const list = { offset: 0, content: 0, viewport: 0 };
    const lengthOf = (width: number, height: number) => (axis === 'x' ? width : height);
    return {
      ...watchListDrags({
        axis,
        onScroll: ({ contentOffset, contentSize, layoutMeasurement }) => {
          list.offset = contentOffset[axis];
          list.content = lengthOf(contentSize.width, contentSize.height);
          list.viewport = lengthOf(layoutMeasurement.width, layoutMeasurement.height);
        },
        onDeadDrag: (drag) => {
          const range = Math.max(0, list.content - list.viewport);
          const couldMove = drag < 0 ? list.offset < range - 1 : list.offset > 1;
          if (range <= 1 || !couldMove) return;
          const [px, offset, reach] = [drag, list.offset, range].map(Math.round);
          logDeadDrag(`${name} ${px}px offset=${offset} range=${reach}`);
        },
      }),
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        list.viewport = lengthOf(layout.width, layout.height);
      },
      onContentSizeChange: (width: number, height: number) => {
        list.content = lengthOf(width, height);
      },
    };
  }, [name, axis]);
}

export type CameraView = {
  center: readonly [number, number];
  zoom: number;
  bearing: number;
  pitch: number;
};
type ReadCamera = () => Promise<CameraView | null | undefined>;

function sameView(one: CameraView, other: CameraView): boolean {
  const near = (a: number, b: number, by: number) => Math.abs(a - b) <= by;
  return (
    near(one.center[0], other.center[0], 1e-7) &&
    near(one.center[1], other.center[1], 1e-7) &&
    near(one.zoom, other.zoom, 0.001) &&
    near(one.bearing, other.bearing, 0.001) &&
    near(one.pitch, other.pitch, 0.001)
  );
}

/**
 * Returns touch handlers for the map. They log a drag that did not move the camera; `seqRef` counts
 * the map's camera events.
 */
export function useMapDeadPanDiag(seqRef: RefObject<number>, getCamera: ReadCamera) {
  const diag = useMemo(() => {
    let start = { x: 0, y: 0, seq: 0 };
    let drag = 0;
    let before: CameraView | null = null;
    let timer: ReturnType<typeof setTimeout> | undefined;

    const read = () => getCamera().catch(() => null);

    const check = async (px: number, seq: number, view: CameraView | null) => {
      if (!view || seqRef.current !== seq) return;
      const now = await read();
      if (now && sameView(view, now)) logDeadDrag(`map ${Math.round(px)}px`);
    };

    return {
      stop: () => clearTimeout(timer),
      handlers: {
        onTouchStart: ({ nativeEvent }: GestureResponderEvent) => {
          const touch = { x: nativeEvent.pageX, y: nativeEvent.pageY, seq: seqRef.current };
          const touchedAt = monotonicNow();
          start = touch;
          drag = 0;
          before = null;
          read().then((view) => {
            const inTime = start === touch && monotonicNow() - touchedAt <= snapshotWithinMs;
            if (inTime) before = view ?? null;
          });
        },
        onTouchMove: ({ nativeEvent }: GestureResponderEvent) => {
          const moved = Math.hypot(nativeEvent.pageX - start.x, nativeEvent.pageY - start.y);
          drag = Math.max(drag, moved);
        },
        onTouchEnd: () => {
          const [px, view, { seq }] = [drag, before, start];
          drag = 0;
          // Before the first camera event, an unchanged counter proves nothing.
          if (px < DEAD_DRAG_PX || seq === 0 || seqRef.current !== seq) return;
          clearTimeout(timer);
          timer = setTimeout(() => check(px, seq, view), checkAfterMs);
        },
        onTouchCancel: () => {
          drag = 0;
        },
      },
    };
  }, [seqRef, getCamera]);

  useEffect(() => diag.stop, [diag]);
  return diag.handlers;
}
