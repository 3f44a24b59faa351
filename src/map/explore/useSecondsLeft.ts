import { useEffect, useReducer } from 'react';
import { appState } from '@/platform/appState/appState';
import { monotonicNow } from '@/platform/clock/clock';

const minute = 60;
/** A timer may fire slightly early. The displayed number would then not change. */
const lateMs = 20;

/** Seconds until `until`. Re-renders once a minute, and every second in the last minute. */
export function useSecondsLeft(until: number | null): number | null {
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  const left = until === null ? null : Math.max(0, Math.ceil((until - monotonicNow()) / 1000));

  // Android's timers stop while the phone sleeps, so the number may be outdated.
  useEffect(() => appState.subscribe(redraw), []);

  useEffect(() => {
    if (until === null || !left) return;
    const next = left < minute ? left - 1 : left - (left % minute) - 1;
    const timer = setTimeout(redraw, until - next * 1000 - monotonicNow() + lateMs);
    return () => clearTimeout(timer);
  }, [until, left]);
  return left;
}
