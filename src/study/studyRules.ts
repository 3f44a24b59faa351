import { dominantEraKey, pickAge } from '@/cards/cardAge';
import { eraToken } from '@/cards/eras';
import type { Silhouette } from '@/contract/card';
import type { PouchStack, StudyAnswer } from '@/contract/pouch';
import { STUDY_TOP_STEP } from '@/contract/studyTopStep';
import { duration, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { homeCall, study } from '@/tokens/screens';
import type { StoneLoudness } from './stoneResult';
import { burstEndMs, stoneSize } from './stoneSize';

/** A stack of samples that is ready to study. */
export type StudyKnown = {
  cardId: string;
  name: string;
  figure: Silhouette | null;
  /** Null if the creature's age is unknown. */
  eraInk: string | null;
  figureInk: string;
  step: 1 | 2;
  samples: number;
  need: number;
};

// Order of the animation: the new star appears, the samples that it used disappear, then the last
// star pulses once.
export const STUDY_STAR_MS = duration.base;
export const STUDY_CELLS_AT_MS = duration.base;
export const STUDY_PULSE_AT_MS = STUDY_CELLS_AT_MS + reveal.counterTick.ms;

/** The colour of the era that covers most of the creature's age range. */
export function studyEraInk({ firstMa, lastMa }: PouchStack['age']): string | null {
  const key = dominantEraKey(pickAge(firstMa, lastMa));
  return key && eraToken(key).ink;
}

export function studyKnownOf(stack: PouchStack): StudyKnown | null {
  const { cardId, name, figure, step, count, need, ready } = stack;
  if (!ready || need === null || step >= STUDY_TOP_STEP) return null;
  const eraInk = studyEraInk(stack.age);
  const figureInk = eraInk ?? eraToken(null).ink;
  return { cardId, name, figure, eraInk, figureInk, step: step as 1 | 2, samples: count, need };
}

const goneCodes = ['NOT_READY', 'STEP_CONFLICT', 'NOT_FOUND', 'CARD_NOT_FOUND', 'BAD_BODY'];

/** Whether an error code means that there is nothing left to study, or that a retry can help. */
export const studyFailure = (code: string | null | undefined): 'gone' | 'retry' =>
  goneCodes.includes(code ?? '') ? 'gone' : 'retry';

/** Samples missing for the next star. 0 if there is no next star. */
export function studyNextCount({ step, study: { samples, need } }: StudyAnswer): number {
  return step >= STUDY_TOP_STEP || need === null ? 0 : Math.max(0, need - samples);
}

/** Intensity of the celebration for the new star. */
export function studyLoudness({ step, replayed }: StudyAnswer): StoneLoudness {
  if (replayed) return 'quiet';
  return step >= STUDY_TOP_STEP ? 'large' : 'medium';
}

export function studyRevealEndMs(loudness: StoneLoudness, reduceMotion: boolean): number {
  const { headline, sparks, halo } = reveal;
  const base = Math.max(headline.inMs, STUDY_PULSE_AT_MS, study.scene.factDelayMs + duration.base);
  if (loudness === 'quiet') return base;
  const moving = reduceMotion ? 0 : burstEndMs(sparks[loudness]);
  if (loudness === 'medium') return Math.max(base, moving);
  const glintEndMs = reduceMotion ? 0 : headline.inMs + homeCall.reveal.glintMs;
  const pulseEndMs = reduceMotion ? 0 : STUDY_PULSE_AT_MS + STUDY_STAR_MS;
  return Math.max(base, moving, glintEndMs, pulseEndMs, halo.startMs + halo.inMs);
}

export const studyFactHeight = (fontScale: number): number =>
  study.fact.lines * lineHeight.body * fontScale;

export const studyBlockHeight = (fontScale: number): number =>
  studyFactHeight(fontScale) + lineHeight.caption * fontScale + space.xs;

/** The largest stone that fits on the screen together with the fact. */
export const studySceneSize = (
  frame: Parameters<typeof stoneSize>[0],
  insets: Parameters<typeof stoneSize>[1],
  fontScale: number,
) => stoneSize(frame, insets, fontScale, studyBlockHeight(fontScale));
