import { badge as badgeOf } from '@/api/testing/records';
import type { Badge } from '@/contract/badges';
import { badgeState, stepFraction, stepsPosition, stepsSegments } from './badgeState';

const badge = (rest: Partial<Badge>) =>
  badgeOf('fog', { grade: 1, progress: 30, nextThreshold: 50, ...rest });

test.each([
  [0, 3, false, 'nest', 0],
  [2, 3, false, 'steps', 2],
  [3, 3, false, 'ladder', 3],
  [5, 3, false, 'ladder', 3],
  [3, 4, false, 'steps', 3],
  [4, 4, false, 'ladder', 3],
  [1, 1, false, 'single', 0],
  [1, undefined, false, 'single', 0],
  [2, 3, true, 'hidden', 0],
])(
  'with grade %p of %p and hidden %p, is %s with %p bars',
  (grade, maxGrade, hidden, kind, bars) => {
    expect(badgeState(grade, maxGrade, hidden)).toEqual({ kind, bars });
  },
);

test.each<[string, Partial<Badge>, number, number]>([
  ['halfway', {}, 0.5, 1.5],
  ['less than the current grade needs', { progress: 5 }, 0, 1],
  ['two grades with the same threshold', { nextThreshold: 10 }, 0, 1],
  ['top grade', { grade: 3, nextThreshold: null }, 1, 3],
  ['before the first grade', { grade: 0, progress: 4, nextThreshold: 10 }, 0.4, 0.4],
])('calculates the progress: %s', (_, rest, fraction, position) => {
  expect(stepFraction(badge(rest))).toBeCloseTo(fraction);
  expect(stepsPosition(badge(rest), 5)).toBeCloseTo(position);
});

test('uses a single segment if there are too many grades', () => {
  const long = badge({ maxGrade: 8, progress: 100, thresholds: [10, 400] });
  expect([stepsSegments(8, 5), stepsSegments(5, 5), stepsSegments(0, 5)]).toEqual([1, 5, 1]);
  expect(stepsPosition(long, 5)).toBe(0.25);
  expect(stepsPosition({ ...long, nextThreshold: null }, 5)).toBe(1);
  expect(stepsPosition({ ...long, thresholds: [] }, 5)).toBe(0);
});
