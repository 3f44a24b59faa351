import type { Size } from './sizeNow';

/** A browser lays out in these parts of a pixel, and rounds them when it is asked for a style. */
const partsOfPixel = 64;
const pixels = (text: string) => Math.round(Number.parseFloat(text) * partsOfPixel) / partsOfPixel;

let firstPicture: 'none' | 'due' | 'seen' = 'none';

/** The first picture of all comes as soon as it can: to lay it out twice would keep the whole start waiting. */
function isStarting(): boolean {
  if (firstPicture === 'none') {
    firstPicture = 'due';
    const seen = () => {
      firstPicture = 'seen';
    };
    requestAnimationFrame(() => setTimeout(seen));
  }
  return firstPicture !== 'seen';
}

export function sizeNow(view: unknown): Size | null {
  const element = view as Element | null;
  if (!element || isStarting()) return null;
  const style = getComputedStyle(element);
  const size = { width: pixels(style.width), height: pixels(style.height) };
  // What is hidden has no size yet.
  return Number.isFinite(size.width + size.height) ? size : null;
}
