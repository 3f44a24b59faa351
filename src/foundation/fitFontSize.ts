// Text is measured and shrunk step by step until it fits. Sizes are whole device pixels, never
// below `floor`.

type Step = { current: number; floor: number; budget: number; pixelRatio: number };

const snap = (size: number, pixelRatio: number) => Math.floor(size * pixelRatio) / pixelRatio;

/** Returns the next font size for a single line, or null if it fits or cannot shrink further. */
export function nextFitFontSize({
  current,
  floor,
  measured,
  budget,
  pixelRatio,
}: Step & { measured: number }): number | null {
  if (measured <= budget || current <= floor || budget <= 0 || measured <= 0) return null;
  const proportional = snap((current * budget) / measured, pixelRatio);
  return Math.max(floor, Math.min(proportional, current - 1 / pixelRatio));
}

/** Factor per step for a text with too many lines. */
const lineShrink = 0.96;

/** As `nextFitFontSize`, for several lines. The longest word must fit the width. */
export function nextWrapFontSize({
  current,
  floor,
  wordWidth,
  lines,
  maxLines,
  budget,
  pixelRatio,
}: Step & { wordWidth: number; lines: number; maxLines: number }): number | null {
  if (budget <= 0 || wordWidth <= 0 || lines <= 0) return null;
  const wordFits = wordWidth <= budget;
  const linesFit = lines <= maxLines;
  if ((wordFits && linesFit) || current <= floor) return null;
  const size = Math.min(
    current - 1 / pixelRatio,
    wordFits ? current : (current * budget) / wordWidth,
    linesFit ? current : current * lineShrink,
  );
  return Math.max(floor, snap(size, pixelRatio));
}

/** Absorbs rounding errors of the layout. */
const tolerance = 0.000001;

/** Returns how many lines fit a height, from 1 to `maxLines`. */
export function wrapLineBudget(height: number, lineHeight: number, maxLines: number): number {
  if (height <= 0 || lineHeight <= 0) return maxLines;
  return Math.min(maxLines, Math.max(1, Math.floor(height / lineHeight + tolerance)));
}

/** A word may break after a hyphen, which stays on its line. */
export function longestWord(text: string): string {
  const words = text.replace(/-/g, '- ').trim().split(/\s+/);
  return words.reduce((longest, word) => (word.length > longest.length ? word : longest), '');
}

/** Safety factor, since characters differ in width. */
const uneven = 1.08;

/** Counts the lines of a text that wraps after `letters` characters. */
function linesAt(letters: number, words: readonly string[]): number {
  let lines = 1;
  let used = -1;
  for (const { length } of words) {
    if (used + 1 + length > letters) {
      lines += 1;
      used = length;
    } else used += 1 + length;
  }
  return lines;
}

/**
 * Estimates the factor by which a text must shrink to fit on `maxLines` lines. `measured` is its
 * width on one line.
 */
export function wrappedShare(text: {
  words: string;
  measured: number;
  budget: number;
  maxLines: number;
}): number {
  const { measured, budget, maxLines } = text;
  const words = text.words.trim().split(/\s+/);
  let longestLine = Math.max(...words.map(({ length }) => length));
  while (linesAt(longestLine, words) > maxLines) longestLine += 1;
  return Math.min(1, (budget * text.words.length) / (measured * longestLine * uneven));
}
