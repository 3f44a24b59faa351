import { space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import {
  type PosterTierStyle,
  posterAspect,
  posterFullMinWidth,
  posterGeom,
  posterRefWidth,
  posterSeal,
  posterSourcePad,
  posterSparksRare,
  posterSparksVeryRare,
  posterStars,
  posterStudy,
  posterText,
  posterTiers,
} from '@/tokens/posterTokens';

export type PosterPreset = 'tile' | 'full';

export const posterHeight = (width: number) => Math.round(width * posterAspect);

export const posterPresetFor = (width: number): PosterPreset =>
  width < posterFullMinWidth ? 'tile' : 'full';

/** Scales a size from the reference width to this width. */
export const posterPx = (ref: number, width: number) => (ref / posterRefWidth) * width;

export const posterTopTier = posterTiers.length;

export function posterTier(level: number): number {
  if (!Number.isFinite(level)) return 1;
  return Math.min(posterTiers.length, Math.max(1, Math.round(level)));
}

export function posterFinish(level: number): PosterTierStyle {
  return posterTiers[posterTier(level) - 1] ?? posterTiers[0];
}

/** A dot has a radius `r`, a star a size `s`. */
export type PosterSpark = { x: number; y: number; r?: number; s?: number };

export function posterSparkSet(style: Pick<PosterTierStyle, 'sparks'>): readonly PosterSpark[] {
  switch (style.sparks) {
    case 'rare':
      return posterSparksRare;
    case 'veryRare':
      return posterSparksVeryRare;
    case 'stars':
      return posterStars;
    default:
      return [];
  }
}

export type PosterBox = { left: number; top: number; width: number; height: number };

export function posterFigureBox(width: number): PosterBox {
  const height = posterHeight(width);
  const { x, y, w, h } = posterGeom.figure;
  return { left: x * width, top: y * height, width: w * width, height: h * height };
}

type PlateRow = { top: number; height: number };

/** `top` is measured from the poster's top, the rows from the plate's top. */
export type PosterPlateLayout = {
  top: number;
  height: number;
  slant: number;
  padX: number;
  name: PlateRow;
  /** Null if a small poster has no space for it above the bottom line. */
  sub: PlateRow | null;
  meta: PlateRow | null;
  /** Two lines high. */
  foot: PlateRow;
  /** False if the first line of `foot` would cover the name on a tiny poster. */
  hasAge: boolean;
  /** False if even the last line would cover it. */
  hasRarity: boolean;
  bottomInset: number;
};

export function posterPlateLayout(width: number, preset: PosterPreset): PosterPlateLayout {
  const { name, sub, meta, foot, plate } = posterText[preset];
  const posterH = posterHeight(width);
  const height = posterGeom.plate.h * posterH;
  const slant = posterGeom.plate.slant * height;
  const nameTop = slant + plate.padTop;
  const subTop = nameTop + name.line + plate.gap;
  const footHeight = 2 * foot.line;
  // On the smallest posters the name needs part of the space below the bottom line.
  const usualFoot = height - plate.padBottom - footHeight;
  const lowestFoot = usualFoot + plate.padBottom / 2;
  const footTop = Math.max(usualFoot, Math.min(lowestFoot, nameTop + name.line));
  // Line boxes may touch: the characters in them still have a gap.
  const aboveFoot = (row: PlateRow) => (row.top + row.height <= footTop + plate.gap ? row : null);
  return {
    top: posterH - height,
    height,
    slant,
    padX: posterGeom.plate.padX * width,
    name: { top: nameTop, height: name.line },
    sub: aboveFoot({ top: subTop, height: sub.line }),
    meta: aboveFoot({ top: subTop + sub.line + plate.gap, height: meta.h }),
    foot: { top: footTop, height: footHeight },
    // The line boxes may overlap here, but not the characters.
    hasAge: nameTop + name.size <= footTop + plate.gap,
    hasRarity: nameTop + name.size <= footTop + foot.line + plate.tagDrop + plate.gap,
    bottomInset: plate.padBottom,
  };
}

/** Distance from the poster's bottom for elements that rest on the plate's high end. */
const abovePlate = (width: number, lift: number) =>
  posterGeom.plate.h * posterHeight(width) + lift * width;

export const posterSourceBottom = (width: number) => abovePlate(width, posterGeom.sourceLift);

/** Bottom edge of the corner tags, from the poster's top. */
export function posterTagsBottom(width: number, preset: PosterPreset): number {
  const { line, padY } = posterText[preset].tag;
  return posterGeom.cornerInset * width + line + 2 * padY;
}

/** Top edge of a full poster's source tag, from the poster's top. */
function posterSourceTop(width: number): number {
  const sourceHeight = lineHeight.tick + 2 * posterSourcePad.y;
  return posterHeight(width) - posterSourceBottom(width) - sourceHeight;
}

/**
 * Position of the image in the figure box, clear of the tags, so that they do not cover the
 * creature's head or feet.
 */
export function posterPictureFrame(width: number, preset: PosterPreset) {
  const box = posterFigureBox(width);
  const top = Math.max(0, posterTagsBottom(width, preset) + space.xs - box.top);
  const bottom = preset === 'full' ? posterSourceTop(width) - space.xs - box.top : box.height;
  return { top, height: bottom - top };
}

const visibleShareOfLetter = 0.85;

/** The monogram that replaces a missing image. `top` is measured from the figure box's top. */
export function posterMonogramFrame(
  width: number,
  preset: PosterPreset,
  withSource: boolean,
  tagGap: number = space.xs,
): { fontSize: number; top: number } {
  const box = posterFigureBox(width);
  const fontSize = posterGeom.monogramSize * width;
  const top = (box.height - fontSize) / 2;
  if (!withSource) return { fontSize, top };

  // On a poster with a source tag, the monogram fits between that tag and the corner tags.
  const upper = posterTagsBottom(width, preset) + tagGap - box.top;
  const lower = posterSourceTop(width) - box.top;
  const fitted = Math.min(fontSize, (lower - upper) / visibleShareOfLetter);
  return { fontSize: fitted, top: Math.min((box.height - fitted) / 2, lower - fitted) };
}

/** `right` and `bottom` are distances from the poster's edges. */
export function posterSealBox(width: number): { size: number; right: number; bottom: number } {
  return {
    size: posterSeal.d * width,
    right: posterGeom.cornerInset * width,
    bottom: abovePlate(width, posterSeal.lift),
  };
}

export function posterSealRing(size: number): { radius: number; line: number } {
  const outer = size / 2;
  return { radius: outer * posterSeal.ringR, line: outer * posterSeal.ringLine };
}

export function posterStarsWidth(preset: PosterPreset): number {
  const { star, gap } = posterStudy[preset];
  return 3 * star + 2 * gap;
}

/** Width that the plate's bottom line reserves for study stars. */
export const posterStudyReserve = (preset: PosterPreset) =>
  posterStarsWidth(preset) + posterStudy[preset].lead;

export function posterNameSize(name: string, preset: PosterPreset): number {
  const { size, long, longAfter } = posterText[preset].name;
  return [...name].length > longAfter ? long : size;
}

/**
 * Width of a character as a fraction of the font size: an upper estimate for all monospace fonts of
 * phones and browsers.
 */
export const monoAdvance = 0.61;

/** Smaller text on a tag is unreadable. */
const leastTagLetter = 7;

/**
 * The scale at which the corner tags fit side by side, or null if they do not fit. Monospace text
 * needs no measuring.
 */
export function posterTagScale(
  texts: string[],
  width: number,
  preset: PosterPreset,
): number | null {
  const { size, spacing, padX } = posterText[preset].tag;
  const letters = texts.reduce((sum, text) => sum + [...text].length, 0);
  const row = (1 - 2 * posterGeom.cornerInset) * width;
  const room = row - space.xs * (texts.length - 1) - 2 * padX * texts.length;
  const scale = Math.min(1, room / (letters * (monoAdvance * size + spacing)));
  return scale * size < leastTagLetter ? null : scale;
}
