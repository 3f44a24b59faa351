import type { DrumCandidate } from '@/contract/mapPoints';
import { screenGutter, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import {
  scanHeaderHeight,
  scanRailWidth,
  sweepCorridorMin,
  sweepDrum,
  sweepFooterField,
  sweepFooterHeight,
  sweepFrameAspect,
  sweepNameSlotHeight,
  sweepPadHeight,
  sweepPadMaxHeight,
  sweepPadMinHeight,
  sweepPictureMaxHeight,
  sweepPictureMinHeight,
  sweepRockWraps,
  sweepStatusHeight,
} from '@/tokens/sweep';

export const sweepCreditSlot = lineHeight.attribution + space.xs;

export type SweepLayout = {
  /** Width of the frame, the pad and everything between them, which share one scale. */
  width: number;
  pictureHeight: number;
  footerHeight: number;
  rockWraps: boolean;
  frameHeight: number;
  corridorHeight: number;
  padHeight: number;
  railWidth: number;
  /** Remaining space. It goes above the header, so that the pad is near the thumb. */
  topPad: number;
};

const fixedHeight = scanHeaderHeight + sweepStatusHeight + sweepCreditSlot + sweepNameSlotHeight;

function widths(windowWidth: number) {
  const width = Math.max(0, windowWidth - 2 * screenGutter - scanRailWidth - space.sm);
  const field = sweepFooterField(width);
  return { width, rockWraps: sweepRockWraps(field), footerHeight: sweepFooterHeight(field) };
}

/**
 * Gives spare height to the picture, then to the pad. If there is too little, the pad shrinks
 * first, then the picture.
 */
export function sweepLayout(windowWidth: number, height: number): SweepLayout {
  const { width, rockWraps, footerHeight } = widths(windowWidth);
  const room = Math.max(0, height - fixedHeight);
  let picture = Math.min(
    sweepPictureMaxHeight,
    Math.max(sweepPictureMinHeight, width / sweepFrameAspect),
  );
  let pad = sweepPadHeight;
  let corridor = room - picture - footerHeight - pad;
  if (corridor > sweepCorridorMin) {
    const spare = corridor - sweepCorridorMin;
    const grown = Math.min(spare, sweepPictureMaxHeight - picture);
    picture += grown;
    pad += Math.min(spare - grown, sweepPadMaxHeight - pad);
    corridor = sweepCorridorMin;
  } else if (corridor < sweepCorridorMin) {
    const need = sweepCorridorMin - corridor;
    const given = Math.min(need, pad - sweepPadMinHeight);
    pad -= given;
    picture -= Math.min(need - given, picture - sweepPictureMinHeight);
    corridor = Math.max(0, room - picture - footerHeight - pad);
  }
  const pictureHeight = Math.round(picture);
  return {
    width,
    pictureHeight,
    footerHeight,
    rockWraps,
    frameHeight: pictureHeight + footerHeight,
    corridorHeight: Math.round(corridor),
    padHeight: Math.round(pad),
    railWidth: scanRailWidth,
    topPad: Math.round(Math.max(0, room - picture - footerHeight - pad - corridor)),
  };
}

/** Fits a row of candidates with its ring. */
const leastCorridor = sweepDrum.plate + 2 * (sweepDrum.ringGap + sweepDrum.ring + space.xs);

/** Between the header, the gauge, the picture and the part below it. */
export const sweepGaps = 3 * space.md;

/**
 * Scales the whole scene down so that the pad fits on a low screen. Finger and probe must share one
 * scale. `height` excludes the safe area insets.
 */
export function sweepSceneScale(windowWidth: number, height: number): number {
  const scaleFor = (scale: number) => {
    const { footerHeight } = widths(windowWidth / scale);
    const least = sweepPictureMinHeight + sweepPadMinHeight + leastCorridor + footerHeight;
    return Math.min(1, height / (fixedHeight + sweepGaps + least));
  };
  if (!(height > 0)) return 1;
  // Repeat it, because a scaled scene is wider and its texts may need fewer lines.
  return scaleFor(scaleFor(1));
}

export function drumPlateLefts(count: number, width: number): number[] {
  const plates = Math.max(0, Math.floor(count));
  const { plate, gap } = sweepDrum;
  const row = plates * plate + Math.max(0, plates - 1) * gap;
  return Array.from({ length: plates }, (_, index) => (width - row) / 2 + index * (plate + gap));
}

export function drumRingBox(left: number, top: number) {
  const out = sweepDrum.ringGap + sweepDrum.ring;
  const side = sweepDrum.plate + 2 * out;
  return { left: left - out, top: top - out, width: side, height: side };
}

/** One line with the credits of all images in the row, each author once. */
export function drumCreditLine(
  plates: readonly Pick<DrumCandidate, 'silhouette'>[],
  format: (author: string, license: string | null) => string,
): string | null {
  const credits = plates.flatMap(({ silhouette }) =>
    silhouette?.requiresAttribution && silhouette.attribution
      ? [format(silhouette.attribution, silhouette.licenseCode ?? null)]
      : [],
  );
  return [...new Set(credits)].join(' · ') || null;
}
