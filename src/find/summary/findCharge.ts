import type { ScanAnswer, ScanChargeResult } from '@/contract/scan';
import type { TextKey } from '@/i18n/textKeys';
import { scanCharge } from '@/tokens/sweep';

export type FindChargeGauge = {
  /** Number of lit segments after the scan. `every` is the number of scans in a cycle. */
  lit: number;
  every: number;
  /** Number of lit segments before the scan. Null if no change is animated. */
  from: number | null;
  transition: 'ignite' | 'fifth';
};

export type FindCharge = {
  /** True if the row reserves space for the gauge. */
  slot: boolean;
  gauge: FindChargeGauge | null;
  /** Set if this was the fifth scan. */
  fifth: { stoneKey: TextKey | null } | null;
};

const stoneKeys: Record<string, TextKey> = {
  given: 'fifthScan.stoneGiven',
  pendingNoRock: 'fifthScan.stonePending',
  pendingTrayFull: 'fifthScan.stonePendingTrayFull',
};

export function findChargeOf(
  { scanCharge: charge, replayed }: ScanAnswer,
  { flagOn, sceneShown }: { flagOn: boolean; sceneShown: boolean },
): FindCharge {
  if (!charge) return { slot: flagOn, gauge: null, fifth: null };
  const { fifth, every, counted, stone } = charge;
  return {
    slot: true,
    gauge: {
      lit: fifth ? 0 : charge.lit,
      every,
      from: counted && !sceneShown && !replayed ? litBefore(charge) : null,
      transition: fifth ? 'fifth' : 'ignite',
    },
    fifth: fifth ? { stoneKey: stoneKeys[stone ?? ''] ?? null } : null,
  };
}

const litBefore = ({ fifth, every, lit }: ScanChargeResult) =>
  fifth ? every - 1 : Math.max(0, lit - 1);

/** Duration of the gauge's flash and discharge after the fifth scan. */
export function fifthCascadeMs(every: number): number {
  const { inMs, holdMs, stepMs, outMs } = scanCharge.flash;
  return inMs + holdMs + Math.max(0, every - 1) * stepMs + outMs;
}
