import { cardFieldLiftAmount, cardFieldLightSplit } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { sweepShiftAlpha, sweepSlabAlpha, sweepSlabLightSplit } from '@/tokens/sweep';
import type { AgeSegment } from './eras';

type Rgb = readonly [number, number, number];

function channels(color: string): Rgb {
  const hex = color.slice(color.indexOf('#') + 1);
  const at = (index: number) => Number.parseInt(hex.slice(index, index + 2), 16);
  return [at(0), at(2), at(4)];
}

function toHex(rgb: Rgb): string {
  const two = (value: number) =>
    Math.min(255, Math.max(0, Math.round(value)))
      .toString(16)
      .padStart(2, '0');
  return `#${rgb.map(two).join('')}`;
}

function blend(from: Rgb, to: Rgb, amount: number): Rgb {
  return [
    from[0] + (to[0] - from[0]) * amount,
    from[1] + (to[1] - from[1]) * amount,
    from[2] + (to[2] - from[2]) * amount,
  ];
}

/** Relative luminance as defined by WCAG, 0 to 1. */
export function relativeLuminance(color: string): number {
  const linear = (channel: number) => {
    const share = channel / 255;
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  };
  const [red, green, blue] = channels(color);
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
}

export function mixInk(from: string, to: string, amount: number): string {
  return toHex(blend(channels(from), channels(to), Math.min(1, Math.max(0, amount))));
}

/** The colour of a rock layer: that of its oldest era. */
export const agesInk = (segments: readonly AgeSegment[]): string =>
  segments[0]?.token.ink ?? colors.noDataInk;

/** The background colour of a card. Dark inks are lightened at most twice. */
export function eraFieldColor(ink: string): string {
  let field = ink;
  for (let lift = 0; lift < 2 && relativeLuminance(field) < cardFieldLightSplit; lift++) {
    field = mixInk(field, '#ffffff', cardFieldLiftAmount);
  }
  return field;
}

/** The fill of the sweep's rock slab, tinted with the rock's own colour if it has one. */
export function slabFill(ink: string, shift?: string | null): string {
  const slab = blend(channels(colors.plate), channels(ink), sweepSlabAlpha);
  return toHex(shift ? blend(slab, channels(shift), sweepShiftAlpha) : slab);
}

/** True if marks on a slab of this colour must be dark. */
export function slabIsLight(color: string): boolean {
  return relativeLuminance(color) >= sweepSlabLightSplit;
}
