import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { rememberSignals, seenSignals } from './seenSignalsFile';
import { planSignalSync, type SignalSync, type SignalSyncPlan } from './signalPlan';
import type { SignalEntry } from './signalSign';

type StrongSignals = { shown: readonly SignalEntry[]; leaving: readonly SignalEntry[] };
const none: StrongSignals = { shown: [], leaving: [] };

/** The signals on the map. Kept when the map unmounts, so that no signal pops in twice. */
export const useStrongSignalsStore = createPlayerStore(none);

export function syncStrongSignals(
  sync: Pick<SignalSync, 'current' | 'pointIds' | 'now' | 'reduceMotion'>,
): SignalSyncPlan {
  const { shown, leaving } = useStrongSignalsStore.getState();
  const plan = planSignalSync({ ...sync, shown, known: seenSignals() });
  rememberSignals(plan.appeared);
  if (!plan.changed) return plan;
  // A signal that has returned must not be listed twice.
  const back = new Set(plan.shown.map(({ signalId }) => signalId));
  const stillLeaving = leaving.filter(({ signalId }) => !back.has(signalId));
  useStrongSignalsStore.setState({
    shown: plan.shown,
    leaving: [...stillLeaving, ...plan.leaving],
  });
  return plan;
}

/** Drops the signals that began to leave at least `windowMs` ago. */
export function dropLeftSignals(now: number, windowMs: number): void {
  const { leaving } = useStrongSignalsStore.getState();
  const kept = leaving.filter(({ leaveAt }) => leaveAt !== null && now - leaveAt < windowMs);
  if (kept.length < leaving.length) useStrongSignalsStore.setState({ leaving: kept });
}
