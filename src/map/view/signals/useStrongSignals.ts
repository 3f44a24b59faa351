import { useIsFocused } from 'expo-router';
import { useEffect, useMemo, useRef } from 'react';
import { soundRevealStroke } from '@/foundation/sounds';
import { monotonicNow } from '@/platform/clock/clock';
import type { MarkerPoint } from '@/points/reach';
import { duration } from '@/tokens/layout';
import type { MapSign } from '../mapSigns';
import { signalRows } from './signalPlan';
import type { SignalEntry } from './signalSign';
import { dropLeftSignals, syncStrongSignals, useStrongSignalsStore } from './strongSignalsStore';

type Input = {
  signs: readonly MapSign[];
  /** All points that the map has loaded, drawn or not. */
  points: readonly MarkerPoint[];
  /** The map is not ready, or a scan is being shown. Signals neither appear nor disappear. */
  hold: boolean;
  reduceMotion: boolean;
};

/** The signals to draw: the current ones, then those that are leaving. */
export function useStrongSignals({ signs, points, hold, reduceMotion }: Input): SignalEntry[] {
  const current = useMemo(() => signalRows(signs), [signs]);
  const pointIds = useMemo(() => new Set(points.map(({ id }) => id)), [points]);
  const focused = useIsFocused();
  const shown = useStrongSignalsStore((state) => state.shown);
  const leaving = useStrongSignalsStore((state) => state.leaving);
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());

  useEffect(() => {
    const pending = timers.current;
    return () => {
      for (const timer of pending) clearTimeout(timer);
      pending.clear();
      dropLeftSignals(monotonicNow(), 0);
    };
  }, []);

  useEffect(() => {
    if (hold || !focused) return;
    const after = (ms: number, act: () => void) => {
      const timer = setTimeout(() => {
        timers.current.delete(timer);
        act();
      }, ms);
      timers.current.add(timer);
    };
    const plan = syncStrongSignals({ current, pointIds, now: monotonicNow(), reduceMotion });
    if (plan.soundInMs !== null) after(plan.soundInMs, soundRevealStroke);
    if (plan.leaving.length > 0) {
      after(duration.base + duration.fast, () => dropLeftSignals(monotonicNow(), duration.base));
    }
  }, [current, pointIds, hold, focused, reduceMotion]);

  return useMemo(() => {
    const rows = new Map(current.map((row) => [row.signalId, row]));
    return [...shown.map((entry) => ({ ...entry, ...rows.get(entry.signalId) })), ...leaving];
  }, [shown, leaving, current]);
}
