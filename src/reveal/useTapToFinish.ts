import { useMemo, useRef } from 'react';
import { type PagePoint, tapHandlers } from './tapHandlers';

/** A touch that moves further is a scroll. */
const TAP_REACH = 12;

/** Touch handlers for a screen's body: a tap anywhere calls `finish`. Null while not `active`. */
export function useTapToFinish(finish: () => void, active: boolean) {
  const latest = useRef(finish);
  latest.current = finish;

  return useMemo(() => {
    if (!active) return null;
    let start: PagePoint | null = null;
    return tapHandlers({
      start: (point) => {
        start = point;
      },
      end: ({ pageX, pageY }) => {
        const from = start;
        start = null;
        if (from && Math.hypot(pageX - from.pageX, pageY - from.pageY) <= TAP_REACH) {
          latest.current();
        }
      },
      cancel: () => {
        start = null;
      },
    });
  }, [active]);
}
