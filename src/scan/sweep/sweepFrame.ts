import { clamp01 } from '@/foundation/clamp01';
import {
  SETTLE_DECAY,
  SILHOUETTE_AT,
  SILHOUETTE_STEPS,
  STAGE_ENVIRONMENT_AT,
  STAGE_ROCK_AT,
} from './sweepTuning';

/** "short": the player has swept this layer before. */
export type SweepMode = 'full' | 'short';
export type SweepPhase = 'outline' | 'rock' | 'environment' | 'silhouette';

/** How far the picture and each of its layers have built up, from 0 to 1. */
export type SweepFrame = { clarity: number } & Record<SweepPhase, number>;

/** Progress of a short sweep from which the silhouette is visible. */
const SHORT_KNOWN_AT = 0.2;

const silhouetteAt = (mode: SweepMode) => (mode === 'short' ? SHORT_KNOWN_AT : SILHOUETTE_AT);

export function stageAt(progress: number, mode: SweepMode): SweepPhase {
  const share = clamp01(progress);
  if (mode === 'short' || share >= SILHOUETTE_AT) return 'silhouette';
  if (share >= STAGE_ENVIRONMENT_AT) return 'environment';
  return share >= STAGE_ROCK_AT ? 'rock' : 'outline';
}

/**
 * The pass at which the silhouette appears. A full sweep cannot continue beyond it without a
 * response.
 */
export const stage4PassOf = (passCount: number, mode: SweepMode): number =>
  passCount * silhouetteAt(mode);

export const silhouetteShown = (progress: number, mode: SweepMode, answerHeld: boolean): boolean =>
  answerHeld && clamp01(progress) >= silhouetteAt(mode);

function fill(clarity: number, from: number, to: number): number {
  if (to <= from) return clarity >= to ? 1 : 0;
  return clamp01((clarity - from) / (to - from));
}

export function frameAt(progress: number, mode: SweepMode): SweepFrame {
  const clarity = clamp01(progress);
  if (mode === 'short') {
    const ground = fill(clarity, 0, SHORT_KNOWN_AT);
    const silhouette = fill(clarity, SHORT_KNOWN_AT, 1);
    return { clarity, outline: ground, rock: ground, environment: ground, silhouette };
  }
  return {
    clarity,
    outline: fill(clarity, 0, STAGE_ROCK_AT),
    rock: fill(clarity, STAGE_ROCK_AT, STAGE_ENVIRONMENT_AT),
    environment: fill(clarity, STAGE_ENVIRONMENT_AT, SILHOUETTE_AT),
    silhouette: fill(clarity, SILHOUETTE_AT, 1),
  };
}

/**
 * The picture of a known layer. The ground is complete after the first pass. Passes before the
 * response clear the picture a little, and then the silhouette appears in steps.
 */
export function shortFrame(
  settlePasses: number,
  resolved: number,
  resolvePasses: number | null,
): SweepFrame {
  const known = SILHOUETTE_AT * (1 - SETTLE_DECAY ** Math.max(0, settlePasses));
  if (resolvePasses === null || resolvePasses <= 0) {
    const ground = settlePasses >= 1 || resolved >= 1 ? 1 : 0;
    return { clarity: known, outline: ground, rock: ground, environment: ground, silhouette: 0 };
  }
  const share = Math.min(Math.max(0, resolved), resolvePasses) / resolvePasses;
  return {
    clarity: known + (1 - known) * share,
    outline: 1,
    rock: 1,
    environment: 1,
    silhouette: Math.ceil(share * SILHOUETTE_STEPS) / SILHOUETTE_STEPS,
  };
}

export const frameGrew = (earlier: SweepFrame, later: SweepFrame): boolean =>
  (Object.keys(later) as (keyof SweepFrame)[]).some((layer) => later[layer] > earlier[layer]);
