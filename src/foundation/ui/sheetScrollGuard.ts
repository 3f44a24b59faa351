import { type RefObject, useRef } from 'react';
import { watchListDrags } from '@/foundation/touchDiag';
import { logWalk } from '@/foundation/walkLog';

/** Connects a scrolling list to its sheet, to log drags that moved neither of them. */
export type SheetScrollGuard = {
  /** The list's scroll offset. */
  offsetRef: RefObject<number>;
  /** Set by the sheet when it starts to be dragged. */
  claimedRef: RefObject<boolean>;
  /** Name of the sheet in the walk log. Set by the sheet. */
  logName: string;
  /** Spread these props on the list. */
  scrollProps: ReturnType<typeof watchListDrags>;
};

export function useSheetScrollGuard(): SheetScrollGuard {
  const guard = useRef<SheetScrollGuard>(null);
  guard.current ??= createGuard();
  return guard.current;
}

function createGuard(): SheetScrollGuard {
  const offsetRef = { current: 0 };
  const claimedRef = { current: false };
  const guard: SheetScrollGuard = {
    offsetRef,
    claimedRef,
    logName: 'sheet',
    scrollProps: watchListDrags({
      onTouch: () => {
        claimedRef.current = false;
      },
      onScroll: ({ contentOffset }) => {
        offsetRef.current = contentOffset.y;
      },
      onDeadDrag: (drag) => {
        if (claimedRef.current) return;
        const [px, offset] = [Math.abs(drag), offsetRef.current].map(Math.round);
        logWalk('touch', `${guard.logName}: dead drag ${px}px, scroll offset=${offset}`);
      },
    }),
  };
  return guard;
}
