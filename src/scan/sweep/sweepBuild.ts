import { monogram } from '@/cards/taxonNames';
import type { PaleoDrift } from '@/contract/mapPoints';
import { clamp01 } from '@/foundation/clamp01';
import {
  sweepDriftMaxKm,
  sweepDriftMinKm,
  sweepDriftMinRatio,
  sweepDriftSpeedMs,
  sweepNoiseShortStart,
} from '@/tokens/sweep';
import type { SweepFrame } from './sweepFrame';

/** How far each part of the scene has appeared, from 0 to 1. */
export type SweepBuild = {
  brackets: number;
  horizon: number;
  sky: number;
  /** How far the age rail has zoomed in on the layer. */
  railNarrow: number;
  slab: number;
  stretchColors: number;
  shift: number;
  rockCaption: number;
  grain: number;
  motif: number;
  settingCaption: number;
  silhouette: number;
  /** Distance between the two halves of the double image. */
  split: number;
  noise: number;
};

const noiseShortShare = sweepNoiseShortStart / 0.45;
const faintSilhouette = 0.22;

const step = (share: number, from: number, to: number) => clamp01((share - from) / (to - from));

export function sweepBuild(frame: SweepFrame, short: boolean, done: boolean): SweepBuild {
  const { outline, rock, environment, silhouette, clarity } = frame;
  const begun = silhouette > 0 ? faintSilhouette + (1 - faintSilhouette) * silhouette : 0;
  return {
    brackets: step(outline, 0, 0.34),
    horizon: 0.25 * step(outline, 0, 0.34) + 0.75 * step(outline, 0.34, 0.67),
    sky: step(outline, 0.34, 1),
    railNarrow: outline,
    slab: rock,
    stretchColors: step(rock, 0.34, 0.67),
    shift: step(rock, 0.5, 1),
    rockCaption: step(rock, 0.67, 1),
    grain: environment,
    motif: environment,
    settingCaption: step(environment, 0.67, 1),
    silhouette: done ? 1 : begun,
    split: done ? 0 : 1 - silhouette,
    noise: (1 - clarity) * (short ? noiseShortShare : 1),
  };
}

/** The monogram that replaces a missing image, or '' until the silhouette may be shown. */
export const sweepMonogram = (name: string | null | undefined, build: SweepBuild): string =>
  build.silhouette > 0 && name ? monogram(name) : '';

/** `side` is 1 if the land was further east, and the arrow points right. */
export type SweepDriftArrow = { length: number; side: 1 | -1; durationMs: number };

const sides: Partial<Record<string, 1 | -1>> = { NE: 1, E: 1, SE: 1, NW: -1, W: -1, SW: -1 };

/** The arrow for the drift of the land, or null if it was due north or south. */
export function sweepDriftOf(
  drift: PaleoDrift | null | undefined,
  width: number,
): SweepDriftArrow | null {
  const km = (drift?.distanceM ?? 0) / 1000;
  const side = sides[drift?.direction ?? ''];
  if (!(width > 0) || !(km >= sweepDriftMinKm) || !side) return null;
  const share = Math.min(1, Math.max(sweepDriftMinRatio, km / sweepDriftMaxKm));
  return { length: width * share, side, durationMs: Math.round(sweepDriftSpeedMs * share) };
}
