import { type RefObject, useRef } from 'react';
import type { GestureResponderEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { logWalk } from '@/foundation/walkLog';
import { DEAD_DRAG_PX } from './sheetMotion';

/** Connects a scrolling list to its sheet, to log drags that moved neither of them. */
export type SheetScrollGuard = {
  /** The list's scroll offset. */
  offsetRef: RefObject<number>;
  /** Set by the sheet when it starts to be dragged. */
  claimedRef: RefObject<boolean>;
  /** Name of the sheet in the walk log. Set by the sheet. */
  logName: string;
  /** Spread these props on the list. */
  scrollProps: {
    scrollEventThrottle: number;
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
    onTouchStart: (event: GestureResponderEvent) => void;
    onTouchMove: (event: GestureResponderEvent) => void;
    onTouchEnd: () => void;
    onTouchCancel: () => void;
  };
};

const SCROLL_EVENT_MS = 32;

export function useSheetScrollGuard(): SheetScrollGuard {
  const guard = useRef<SheetScrollGuard>(null);
  guard.current ??= createGuard();
  return guard.current;
}

function createGuard(): SheetScrollGuard {
  const offsetRef = { current: 0 };
  const claimedRef = { current: false };
  let startY = 0;
  let moved = 0;
  let scrolled = false;

  const guard: SheetScrollGuard = {
    offsetRef,
    claimedRef,
    logName: 'sheet',
    scrollProps: {
      scrollEventThrottle: SCROLL_EVENT_MS,
      onScroll: (event) => {
        offsetRef.current = event.nativeEvent.contentOffset.y;
        scrolled = true;
      },
      onTouchStart: (event) => {
        startY = event.nativeEvent.pageY;
        moved = 0;
        scrolled = false;
        claimedRef.current = false;
      },
      onTouchMove: (event) => {
        moved = Math.max(moved, Math.abs(event.nativeEvent.pageY - startY));
      },
      onTouchEnd: () => {
        if (moved >= DEAD_DRAG_PX && !scrolled && !claimedRef.current) {
          const offset = Math.round(offsetRef.current);
          logWalk(
            'touch',
            `${guard.logName}: dead drag ${Math.round(moved)}px, scroll offset=${offset}`,
          );
        }
        moved = 0;
      },
      onTouchCancel: () => {
        moved = 0;
      },
    },
  };
  return guard;
}
