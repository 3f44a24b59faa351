import type { RevealPlan } from '@/reveal/revealPlan';
import type { StageMode } from '@/reveal/revealState';
import { reveal } from '@/tokens/reveal';
import { scanCharge } from '@/tokens/sweep';
import { type FindCharge, fifthCascadeMs } from './summary/findCharge';

// Times are milliseconds from when the report was first drawn.

export type ReportPlateKey = 'fifth' | 'walkTask' | 'level' | 'look';

type Input = {
  replayed: boolean;
  /** The screen is so short that the headline leaves it for the row. */
  rowIsBelow: boolean;
  stageMode: StageMode;
  plan: Pick<RevealPlan, 'endMs' | 'lastSoundMs'>;
  charge: FindCharge;
  /** What else the scan has brought. */
  walkTaskDone: boolean;
  levelUp: boolean;
  look: boolean;
  /** A real find. */
  stamp: boolean;
};

type ReportTimeline = {
  /** The row under the poster enters. */
  enterAtMs: number;
  /** Its chips play what the find has changed. */
  accentAtMs: number;
  plates: { key: ReportPlateKey; atMs: number }[];
};

const { summaryRows, levelUp, readMs } = reveal;

/** When the poster has its say, then the row, and then one plate after the other. Each can be read. */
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
  // A real find with a new level has enough to say already.
  if (input.look && !(input.stamp && input.levelUp)) show('look');
  return { enterAtMs, accentAtMs, plates };
}
