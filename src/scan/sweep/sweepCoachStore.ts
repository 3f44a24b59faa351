import { keepOnPhone } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { SWEEP_COACH_KEY } from '@/foundation/storageKeys';
import { sweepCoach } from '@/tokens/sweep';

export const sweepCoachCount = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value)
    ? Math.min(sweepCoach.scans, Math.max(0, Math.floor(value)))
    : 0;

export const sweepCoachDue = (count: number): boolean => count < sweepCoach.scans;

/** The number of sweeps that the player has made by hand. The first ones show a demonstration. */
export const useSweepCoachStore = createPhoneStore(() => ({ count: 0 }));

keepOnPhone(useSweepCoachStore, SWEEP_COACH_KEY, {
  load: (stored) => ({ count: sweepCoachCount(stored) }),
  save: ({ count }) => count,
});

export const isSweepCoachDue = (): boolean => sweepCoachDue(useSweepCoachStore.getState().count);

export const bumpSweepCoach = (): void =>
  useSweepCoachStore.setState(({ count }) => ({ count: sweepCoachCount(count + 1) }));
