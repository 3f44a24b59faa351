import type { Size } from './sizeNow';

/** Browsers lay out in units of 1/64 px, but round the values of computed styles. */
const partsOfPixel = 64;
const pixels = (text: string) => Math.round(Number.parseFloat(text) * partsOfPixel) / partsOfPixel;

let firstPicture: 'none' | 'due' | 'seen' = 'none';

/** No synchronous measuring before the first paint: a second layout would delay the app's start. */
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
  // The size of a hidden element is "auto".
  return Number.isFinite(size.width + size.height) ? size : null;
}
