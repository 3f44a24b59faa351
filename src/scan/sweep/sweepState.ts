import type { Silhouette } from '@/contract/card';
import { clamp01 } from '@/foundation/clamp01';
import type { AgeScale, SceneGround, SceneTarget } from './sceneTarget';
import {
  frameAt,
  type SweepFrame,
  type SweepMode,
  type SweepStage,
  shortFrame,
  stageAt,
} from './sweepFrame';
import { createMotion, type SweepMotion } from './sweepMotion';
import { passCountFor } from './sweepTuning';

/** What the sweep needs to know of the scan's answer. */
export type SweepAnswer =
  { kind: 'taxon'; silhouette: Silhouette | null; rarity: string } | { kind: 'none' };

/**
 * "completed": as far as its answer leads. "unresolved": as far as it goes without one. "background":
 * the app went there, or the scene was closed beneath the sweep.
 */
export type SweepEnding = 'completed' | 'unresolved' | 'left' | 'background';

/** How a sweep went. */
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

/** What the screen draws of the sweep. Gain and counts are in passes. */
export type SweepView = {
  mode: SweepMode;
  /** Null in a short sweep until its answer has come. */
  passCount: number | null;
  passesDone: number;
  /** Whole ones only. */
  passesMade: number;
  progress: number;
  stage: SweepStage;
  frame: SweepFrame;
  /** The picture was known from the start. */
  settled: boolean;
  canResweep: boolean;
  /** It can go no further without the answer. */
  waiting: boolean;
  fingerX: number | null;
  hint: boolean;
  skipOffered: boolean;
};

/** What the stroke under way had earned beyond the limit when the answer lifted it. */
type LiveHold = { strokeFromMs: number; gain: number };

export type SweepState = {
  act: 'sweep' | 'done';
  key: string;
  ground: SceneGround;
  sweep: SweepView;
  age: AgeScale | null;
  /** The creature's outline, once the sweep may show it. */
  silhouette: Silhouette | null;
  take: SweepTake | null;
  motion: SweepMotion;
  /** Since when no finger is on the pad. */
  idleFromMs: number | null;
  skipped: boolean;
  resweeps: number;
  richness: number;
  /** A short sweep: the passes before its answer, and those that the answer asks for. */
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
