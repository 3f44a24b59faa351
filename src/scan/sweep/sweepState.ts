import type { Silhouette } from '@/contract/card';
import { clamp01 } from '@/foundation/clamp01';
import type { AgeScale, SceneGround, SceneTarget } from './sceneTarget';
import {
  frameAt,
  type SweepFrame,
  type SweepMode,
  type SweepPhase,
  shortFrame,
  stageAt,
} from './sweepFrame';
import { createMotion, type SweepMotion } from './sweepMotion';
import { passCountFor } from './sweepTuning';

export type SweepAnswer =
  { kind: 'taxon'; silhouette: Silhouette | null; rarity: string } | { kind: 'none' };

/**
 * "completed": to the end of what the response allows. "unresolved": to the end without a response.
 * "background": the app went to the background, or the scene unmounted.
 */
export type SweepEnding = 'completed' | 'unresolved' | 'left' | 'background';

export type SweepTake = {
  key: string;
  mode: SweepMode;
  passCount: number | null;
  passesDone: number;
  passesMade: number;
  resweeps: number;
  clean: boolean;
  ending: SweepEnding;
};

/** The part of the state that the screen renders. Gain and counts are in passes. */
export type SweepView = {
  mode: SweepMode;
  /** Null in a short sweep until the response arrives. */
  passCount: number | null;
  passesDone: number;
  /** Only whole passes. */
  passesMade: number;
  progress: number;
  stage: SweepPhase;
  frame: SweepFrame;
  /** The player knew this layer before the sweep. */
  settled: boolean;
  canResweep: boolean;
  /** The sweep cannot continue without the response. */
  waiting: boolean;
  fingerX: number | null;
  hint: boolean;
  skipOffered: boolean;
};

/** Progress of the current stroke beyond the limit at the time when the response lifted it. */
type LiveHold = { strokeFromMs: number; gain: number };

export type SweepState = {
  act: 'sweep' | 'done';
  key: string;
  ground: SceneGround;
  sweep: SweepView;
  age: AgeScale | null;
  /** The creature's silhouette, or null until the sweep may show it. */
  silhouette: Silhouette | null;
  take: SweepTake | null;
  motion: SweepMotion;
  /** Since when no finger has been on the pad. */
  idleFromMs: number | null;
  skipped: boolean;
  resweeps: number;
  richness: number;
  /** For a short sweep: the passes made before the response, and those required after it. */
  settlePasses: number;
  resolvePasses: number | null;
  screenReader: boolean;
  answer: SweepAnswer | null;
  answerLost: boolean;
  liveHold: LiveHold | null;
};

export const sweepModeFor = (layerKey: string | null, known: boolean): SweepMode =>
  layerKey && known ? 'short' : 'full';

type SweepOptions = { knownLayer: boolean; nowMs: number; screenReader: boolean };

export function createSweepState(
  { key, layerKey, ground, richness, age }: SceneTarget,
  { knownLayer, nowMs, screenReader }: SweepOptions,
): SweepState {
  const mode = sweepModeFor(layerKey, knownLayer);
  const short = mode === 'short';
  return {
    act: 'sweep',
    key,
    ground,
    sweep: {
      mode,
      passCount: short ? null : passCountFor(clamp01(richness)),
      passesDone: 0,
      passesMade: 0,
      progress: 0,
      stage: stageAt(0, mode),
      frame: short ? shortFrame(0, 0, null) : frameAt(0, mode),
      settled: short,
      canResweep: short,
      waiting: false,
      fingerX: null,
      hint: false,
      skipOffered: screenReader === true,
    },
    age: age ?? null,
    silhouette: null,
    take: null,
    motion: createMotion(nowMs),
    idleFromMs: nowMs,
    skipped: false,
    resweeps: 0,
    richness: clamp01(richness),
    settlePasses: 0,
    resolvePasses: null,
    screenReader: screenReader === true,
    answer: null,
    answerLost: false,
    liveHold: null,
  };
}
