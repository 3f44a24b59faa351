import type { Size } from './sizeNow';

/** A browser lays out in these parts of a pixel, and rounds them when it is asked for a style. */
const partsOfPixel = 64;
const pixels = (text: string) => Math.round(Number.parseFloat(text) * partsOfPixel) / partsOfPixel;

export function sizeNow(view: unknown): Size | null {
  const element = view as Element | null;
  if (!element) return null;
  const style = getComputedStyle(element);
  const size = { width: pixels(style.width), height: pixels(style.height) };
  // What is hidden has no size yet.
  return Number.isFinite(size.width + size.height) ? size : null;
}
