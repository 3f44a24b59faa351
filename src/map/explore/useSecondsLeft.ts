import { useEffect, useReducer } from 'react';
import { steadyNow } from '@/platform/clock/clock';

const minute = 60;
/** A timer may come a moment early, and would then change nothing. */
const lateMs = 20;

/**
 * How long it is until a moment. The caller is drawn again whenever that reads otherwise: with every second
 * of the last minute, and before that with every minute.
 */
export function useSecondsLeft(until: number | null): number | null {
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  const left = until === null ? null : Math.max(0, Math.ceil((until - steadyNow()) / 1000));

  useEffect(() => {
    if (until === null || !left) return;
    const next = left < minute ? left - 1 : left - (left % minute) - 1;
    const timer = setTimeout(redraw, until - next * 1000 - steadyNow() + lateMs);
    return () => clearTimeout(timer);
  }, [until, left]);
  return left;
}
