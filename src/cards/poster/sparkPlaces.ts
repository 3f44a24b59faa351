import { posterStarPath } from '@/tokens/posterTokens';
import {
  type PosterSpark,
  posterFinish,
  posterPresetFor,
  posterPx,
  posterSparkSet,
  posterTagsBottom,
} from '../posterGeometry';
import { placedPath } from '../posterPaths';

/** In pixels. */
type PlacedSpark = { x: number; y: number; half: number; star: boolean };

const starBox = 20;
const minDotRadius = 1;

/**
 * The tier's dots or stars of light. Those that the corner tags would cover are moved below the
 * tags.
 */
export const placedSparks = (tier: number, width: number, artH: number): PlacedSpark[] =>
  posterSparkSet(posterFinish(tier)).map((spark) => placed(spark, width, artH));

function placed({ x, y, s, r = 0 }: PosterSpark, width: number, artH: number): PlacedSpark {
  const star = s !== undefined;
  const half = star ? posterPx(s, width) / 2 : Math.max(minDotRadius, posterPx(r, width));
  const highest = posterTagsBottom(width, posterPresetFor(width)) + half;
  return { x: x * width, y: Math.max(y * artH, highest), half, star };
}

/** All sparks as one SVG path. */
export const sparksPath = (sparks: readonly PlacedSpark[]): string =>
  sparks.map((spark) => (spark.star ? starPath(spark) : dotPath(spark))).join('');

function dotPath({ x, y, half }: PlacedSpark): string {
  const arc = (across: number) => `a${half} ${half} 0 1 0 ${across} 0`;
  return `M${x - half} ${y}${arc(2 * half)}${arc(-2 * half)}Z`;
}

const starPath = ({ x, y, half }: PlacedSpark) =>
  placedPath(posterStarPath, x - half, y - half, (2 * half) / starBox);
