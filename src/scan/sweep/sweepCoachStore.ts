import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { SWEEP_COACH_KEY } from '@/foundation/storageKeys';
import { sweepCoach } from '@/tokens/sweep';

const file = createJsonFileStore(SWEEP_COACH_KEY);

export const sweepCoachCount = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value)
    ? Math.min(sweepCoach.scans, Math.max(0, Math.floor(value)))
    : 0;

export const sweepCoachDue = (count: number): boolean => count < sweepCoach.scans;

/** In how many sweeps the player has moved the finger: the first ones show how it is done. */
export const useSweepCoachStore = createPhoneStore<{ count: number }>()(() => ({
  count: sweepCoachCount(file.read()),
}));

export const isSweepCoachDue = (): boolean => sweepCoachDue(useSweepCoachStore.getState().count);

export function bumpSweepCoach(): void {
  const count = sweepCoachCount(useSweepCoachStore.getState().count + 1);
  useSweepCoachStore.setState({ count });
  try {
    file.write(count);
  } catch {
    // It holds for this run.
  }
}
