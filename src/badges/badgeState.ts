import type { Badge } from '@/contract/badges';
import { clamp01 } from '@/foundation/clamp01';
import { badgeSet } from '@/tokens/layout';

export type BadgeState = {
  /**
   * In this order: secret, not earned, earned with a single grade, between two grades, at the top
   * grade.
   */
  kind: 'hidden' | 'nest' | 'single' | 'steps' | 'ladder';
  /** Number of bars on the lens tag. Without bars the tag is hidden. */
  bars: number;
};

const tagBars = (grade: number) => Math.min(badgeSet.tagMaxBars, Math.max(1, grade));

export function badgeState(
  grade: number,
  maxGrade: number | undefined,
  hidden: boolean,
): BadgeState {
  const top = maxGrade ?? 1;
  if (hidden) return { kind: 'hidden', bars: 0 };
  if (grade <= 0) return { kind: 'nest', bars: 0 };
  if (top <= 1) return { kind: 'single', bars: 0 };
  return grade >= top
    ? { kind: 'ladder', bars: tagBars(top) }
    : { kind: 'steps', bars: tagBars(grade) };
}

/** Progress from the current grade to the next, 0 to 1. */
export function stepFraction({ grade, progress, nextThreshold, thresholds }: Badge): number {
  if (nextThreshold === null || nextThreshold === undefined) return 1;
  const base = grade > 0 ? (thresholds[grade - 1] ?? 0) : 0;
  const span = nextThreshold - base;
  return span > 0 ? clamp01((progress - base) / span) : 0;
}

/** One segment per grade, or a single segment if there are too many grades. */
export const stepsSegments = (maxGrade: number, mostSegments: number) =>
  maxGrade > mostSegments ? 1 : Math.max(1, maxGrade);

/** Number of filled segments, with fractions. */
export function stepsPosition(badge: Badge, mostSegments: number): number {
  const { grade, maxGrade, progress, thresholds } = badge;
  const atTop = badge.nextThreshold === null || badge.nextThreshold === undefined;
  if (maxGrade <= mostSegments) {
    return atTop ? maxGrade : Math.min(maxGrade, grade + stepFraction(badge));
  }
  if (atTop) return 1;
  const last = thresholds.at(-1) ?? 0;
  return last > 0 ? clamp01(progress / last) : 0;
}
