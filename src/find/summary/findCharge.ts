import type { ScanAnswer, ScanChargeResult } from '@/contract/scan';
import type { TextKey } from '@/i18n/textKeys';
import { scanCharge } from '@/tokens/sweep';

export type FindChargeGauge = {
  /** Segments lit after the scan, of a cycle of `every` scans. */
  lit: number;
  every: number;
  /** Segments lit before the scan; null when there is no change to play. */
  from: number | null;
  transition: 'ignite' | 'fifth';
};

/** The scan charge as the report shows it. */
export type FindCharge = {
  /** The row keeps a place for the gauge. */
  slot: boolean;
  gauge: FindChargeGauge | null;
  /** This was the bright scan. */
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

/** How long the gauge takes to flash and empty itself after the bright scan. */
export function fifthCascadeMs(every: number): number {
  const { inMs, holdMs, stepMs, outMs } = scanCharge.flash;
  return inMs + holdMs + Math.max(0, every - 1) * stepMs + outMs;
}
