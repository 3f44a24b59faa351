import { duration, space, stroke } from './layout';
import { lineHeight } from './palette';

// Lengths are in layout pixels, times in milliseconds; ratios, alphas and mixes are from 0 to 1.

// The scan screen around the sweep

export const scanHeaderHeight = 56;
export const scanRailWidth = 36;
export const sweepStatusHeight = lineHeight.readout + space.xs + 8;
export const sweepGaugeHeight = 8;
export const sweepGaugeTickMs = 100;
export const sweepTypeBadgeHeight = lineHeight.micro + 2 * space.xs;
export const sweepNameSlotHeight =
  lineHeight.title + space.xs + lineHeight.caption + space.xs + sweepTypeBadgeHeight;
export const sweepSummaryHeight = Math.max(18, lineHeight.micro);
export const sweepFrameAspect = 1.55;
export const sweepPictureMinHeight = 190;
export const sweepPictureMaxHeight = 260;
export const sweepPadHeight = 140;
export const sweepPadMaxHeight = 160;
export const sweepPadMinHeight = 112;
/** Picture and pad grow or shrink until the space between them has this height. */
export const sweepCorridorMin = 96;
export const sweepSceneMinHeight = 600;
export const sweepDoubleFrameGap = 3;
export const captureBracketArm = 16;

// The beam

export const sweepBladeWidth = 2;
export const sweepStepWidths = [3, 9, 22];
export const sweepStepAlphas = [0.34, 0.18, 0.07];
export const sweepTrailBands = 5;
export const sweepTrailAlphas = [0.14, 0.1, 0.07, 0.04, 0.02];
export const sweepAntennaWidth = 72;
export const sweepAntennaHeight = 10;
export const sweepAntennaEdge = 3;
export const sweepAntennaAlpha = 1;

// The comb on the pad

export const sweepCombTicks = 24;
export const sweepCombMajorEvery = 6;
export const sweepCombTickHeight = 10;
export const sweepCombMajorHeight = 18;

// Slab, grain and hatch

export const sweepSlabAlpha = 0.55;
export const sweepShiftAlpha = 0.18;
/** A slab with at least this luminance counts as light. */
export const sweepSlabLightSplit = 0.15;
export const sweepSlabMaxRatio = 0.6;
export const sweepGrainDarkAlpha = 0.72;
export const sweepGrainLightMix = 0.45;
export const sweepHatchDarkAlpha = 0.3;
export const sweepHatchLightMix = 0.26;
export const sweepGrainMinStroke = stroke.base;
export const sweepGrainMinDot = 4;
export const sweepGrainWindow = 40;
export const sweepGrainSettle = 0.72;

// Silhouette, monogram and focus

export const sweepSilhouetteRatio = 0.78;
export const sweepMonogramRatio = 0.43;
export const sweepMonogramLineRatio = 1.1;
export const sweepMonogramSplitRatio = 0.6;
export const scanFocusSplitMax = 24;
export const sweepImprintOffset = 2;
export const sweepImprintAlpha = 0.3;

// Noise

export const sweepNoiseCount = 60;
export const sweepNoiseWidth = 3;
export const sweepNoiseHeight = 1;
export const sweepNoiseDrift = 3;
export const sweepNoiseFadeMs = 140;
export const sweepNoiseShortStart = 0.18;

// The drift arrow

export const sweepDriftMinKm = 100;
export const sweepDriftMaxKm = 5000;
export const sweepDriftMinRatio = 0.08;
export const sweepDriftSpeedMs = 2600;
export const sweepDriftEnterAlpha = 0.55;

// Lock-on and recall

export const sweepFixDimScale = 0.6;
/** Milliseconds after lock-on. */
export const sweepFix = {
  beamOutMs: 120,
  silhouetteMs: 180,
  dimMs: 160,
  bracketsAtMs: 180,
  bracketsMs: 160,
  undimAtMs: 340,
  nameAtMs: 340,
  nameMs: 180,
  nameRise: 8,
  chipAtMs: 420,
  chipMs: 140,
};
export const sweepRecallMs = 400;

/** The row of candidates */
export const sweepDrum = {
  plate: 56,
  gap: space.sm,
  ring: stroke.strong,
  ringGap: 3,
  outAlpha: 0.2,
  outDrop: 6,
  inMs: duration.base,
  hopMs: duration.fast,
  outMs: duration.slow,
};

/** The finger that demonstrates the first sweeps. */
export const sweepCoach = {
  scans: 3,
  finger: 44,
  tipDx: -4,
  tipInset: 2,
  ring: 28,
  ringAlpha: 0.24,
  reach: [0.22, 0.78] as [number, number],
  passMs: 1100,
  holdMs: 240,
  signIcon: 48,
};

// The footer under the picture

export const sweepFooterPad = space.lg;
export const sweepKnownBracketWidth = 14;
export const sweepFooterAnswerSize = 24;
export const sweepFooterAnswerHeight = 30;
export const sweepFooterAnswerGap = space.sm;
export const sweepFooterRowHeight = 18;
const sweepFooterWrapWidth = 389;

/** Width of the footer's texts for a sweep of the given width. */
export function sweepFooterField(sweepWidth: number): number {
  return Math.max(0, sweepWidth - 2 * sweepFooterPad - sweepKnownBracketWidth);
}

export function sweepRockWraps(field: number): boolean {
  return field < sweepFooterWrapWidth;
}

export function sweepFooterSupportRows(field: number): number {
  return sweepRockWraps(field) ? 4 : 2;
}

export function sweepFooterHeight(field: number): number {
  return (
    2 * sweepFooterPad +
    sweepFooterAnswerHeight +
    sweepFooterAnswerGap +
    sweepFooterRowHeight * sweepFooterSupportRows(field)
  );
}

// The scan charge: a star over four segments

const star = { core: 10, ray: 3, rayGap: 1, rays: 8, rayStroke: 2 };

export const scanCharge = {
  block: { width: 28 },
  seg: { width: 12, height: 5, gap: 3 },
  star: { ...star, outer: star.core + 2 * (star.rayGap + star.ray) },
  starGap: 3,
  breath: { min: 0.35, halfMs: 1200 },
  igniteMs: duration.base,
  flash: { inMs: duration.fast, holdMs: 240, stepMs: 70, outMs: duration.base },
  haptic: { gapMs: 90 },
  plate: { glyph: 28, gap: space.sm, delayMs: 400 },
  /** Every fifth scan has a brighter beam. */
  beam: { stepAlphas: [0.5, 0.28, 0.12], trailAlphas: [0.22, 0.16, 0.11, 0.06, 0.03] },
};
