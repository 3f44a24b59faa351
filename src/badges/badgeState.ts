import type { Badge } from '@/contract/badges';
import { clamp01 } from '@/foundation/clamp01';
import { badgeSet } from '@/tokens/layout';

export type BadgeState = {
  /** Secret, not yet earned, earned once, on the way up, or at the top grade. */
  kind: 'hidden' | 'nest' | 'single' | 'steps' | 'ladder';
  /** Grade bars on the lens tag; without bars there is no tag. */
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

/** The share of the way from the current grade to the next. */
export function stepFraction({ grade, progress, nextThreshold, thresholds }: Badge): number {
  if (nextThreshold === null || nextThreshold === undefined) return 1;
  const base = grade > 0 ? (thresholds[grade - 1] ?? 0) : 0;
  const span = nextThreshold - base;
  return span > 0 ? clamp01((progress - base) / span) : 0;
}

/** A strip has one segment per grade; too many grades share a single one. */
export const stepsSegments = (maxGrade: number, mostSegments: number) =>
  maxGrade > mostSegments ? 1 : Math.max(1, maxGrade);

/** How far the strip is filled, in segments. */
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
