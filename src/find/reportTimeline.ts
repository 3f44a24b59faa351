import type { RevealPlan } from '@/reveal/revealPlan';
import type { StageMode } from '@/reveal/revealState';
import { reveal } from '@/tokens/reveal';
import { scanCharge } from '@/tokens/sweep';
import { type FindCharge, fifthCascadeMs } from './summary/findCharge';

// All times are in milliseconds after the report was mounted.

export type ReportPlateKey = 'fifth' | 'walkTask' | 'level' | 'look';

type Input = {
  replayed: boolean;
  /** True on a short screen, which has to scroll from the headline to the row. */
  rowIsBelow: boolean;
  stageMode: StageMode;
  plan: Pick<RevealPlan, 'endMs' | 'lastSoundMs'>;
  charge: FindCharge;
  /** Other rewards of the scan. */
  walkTaskDone: boolean;
  levelUp: boolean;
  look: boolean;
  /** True for a real find. */
  stamp: boolean;
};

type ReportTimeline = {
  /** When the row under the poster appears. */
  enterAtMs: number;
  /** When the row's chips animate the changes. */
  accentAtMs: number;
  plates: { key: ReportPlateKey; atMs: number }[];
};

const { summaryRows, levelUp, readMs } = reveal;

/**
 * The order of the report's animations: the poster, the row, then each plate. Each stays long
 * enough to be read.
 */
export function reportTimeline(input: Input): ReportTimeline {
  const { replayed, stageMode, plan, charge } = input;
  const revealEndMs = stageMode === 'none' ? summaryRows.staggerMs : plan.endMs;
  const rowMs = Math.max(revealEndMs, input.rowIsBelow ? readMs : 0);
  const enterAtMs = replayed ? 0 : rowMs;
  const accentAtMs = enterAtMs + summaryRows.inMs;

  const lastSoundMs = stageMode === 'live' ? plan.lastSoundMs : null;
  const queueMs = Math.max(
    accentAtMs + readMs,
    lastSoundMs === null ? 0 : lastSoundMs + levelUp.queueGapMs,
  );

  const plates: ReportTimeline['plates'] = [];
  let nextMs = queueMs;
  const show = (key: ReportPlateKey) => {
    plates.push({ key, atMs: nextMs });
    nextMs += readMs;
  };

  if (charge.fifth) {
    const { gauge } = charge;
    const empties = gauge?.from != null && gauge.transition === 'fifth';
    const chargeDoneMs = accentAtMs + (empties ? fifthCascadeMs(gauge.every) : 0);
    nextMs = Math.max(chargeDoneMs + scanCharge.plate.delayMs, queueMs);
    show('fifth');
  }
  if (input.walkTaskDone) show('walkTask');
  if (input.levelUp) show('level');
  // A real find with a new level already shows enough.
  if (input.look && !(input.stamp && input.levelUp)) show('look');
  return { enterAtMs, accentAtMs, plates };
}
