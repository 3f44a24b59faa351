import { studyStarHole, studyStarPath } from '@/tokens/posterTokens';
import { placedPath } from './posterPaths';

const starBox = 100;
const places = [0, 1, 2];

/** Three stars in a row. Stars not reached yet are hollow. */
export function studyStarsPath(
  step: number,
  { star, gap }: { star: number; gap: number },
  x = 0,
  y = 0,
): string {
  const reached = Math.max(1, step);
  return places
    .map((place) => {
      const shape = place < reached ? studyStarPath : studyStarPath + studyStarHole;
      return placedPath(shape, x + place * (star + gap), y, star / starBox);
    })
    .join('');
}
