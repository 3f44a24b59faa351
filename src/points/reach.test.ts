import { type MapPoint, mapPointsAnswer } from '@/contract/mapPoints';
import { livePlaceOf, pointHasFind, pointIsTarget, reachOf, revivalReasonOf } from './reach';
import { ctaHapticStep } from './reachHaptic';
import {
  testCreature,
  testPaleo,
  testPlace,
  testPoint,
  testPreview,
  testRefresh,
} from './testPoint';

/** The point after parsing, as the app receives it. */
const told = (rest: Partial<MapPoint>) =>
  mapPointsAnswer.read({ items: [testPoint('a', rest)] })!.items[0]!;

it.each([
  ['the default', 40, null, 40],
  ['increased for administrators', 40, 500, 500],
  ['never decreased', 40, 20, 40],
  ['0 if it is invalid', Number.NaN, null, 0],
])('calculates the range of a point: %s', (_name, radiusMeters, relaxed, expected) => {
  expect(reachOf(told({ radiusMeters }), relaxed)).toBe(expected);
});

it('returns the distance of a point, and whether it is in range', () => {
  const point = testPoint('a', { north: 450 });
  expect(livePlaceOf(testPlace, point, null).inRange).toBe(false);
  const near = livePlaceOf(testPlace, point, 500);
  expect(near.inRange).toBe(true);
  expect(near.distanceM).toBeCloseTo(450, 0);
});

const creature = testCreature('Ammonites');

it.each([
  ['the server says so', { paleo: testPaleo({ hasSomeoneToFind: true, hasGeology: false }) }, true],
  [
    'the server says no',
    { paleo: testPaleo({ hasSomeoneToFind: false }), preview: testPreview({ poolTotal: 3 }) },
    false,
  ],
  ['it has a next creature', { preview: testPreview({ next: creature }) }, true],
  ['its pool has creatures', { preview: testPreview({ poolTotal: 2 }) }, true],
  ['its preview is empty', { preview: testPreview() }, false],
  ['it has only geology', { paleo: testPaleo() }, true],
  ['it has no geology', { paleo: testPaleo({ hasGeology: false }) }, false],
  ['nothing is known about it', { paleo: null }, true],
])('decides whether a creature can be found: %s', (_name, rest, expected) => {
  expect(pointHasFind(testPoint('a', rest))).toBe(expected);
});

it.each([
  ['unread', {}, true],
  ['read', { readState: 'COMPLETED' as const }, false],
  ['revived', { readState: 'COMPLETED' as const, refresh: testRefresh({ available: true }) }, true],
  ['barren', { paleo: testPaleo({ hasSomeoneToFind: false }) }, false],
])('decides whether a point is worth walking to: %s', (_name, rest, expected) => {
  expect(pointIsTarget(testPoint('a', rest))).toBe(expected);
});

const cause = (code: string) => ({ code, value: 1, at: '2026-05-01T08:00:00Z' }) as never;

it.each([
  ['not revived', { revivalReason: 'rain' as const }, null],
  ['named', { available: true, revivalReason: 'frost' as const, cause: cause('WASHOUT') }, 'frost'],
  ['a washout', { available: true, cause: cause('WASHOUT') }, 'rain'],
  ['frost heave', { available: true, cause: cause('FROST_HEAVE') }, 'frost'],
  ['walking', { available: true, cause: cause('COVERAGE') }, 'walk'],
  ['an unknown cause', { available: true, cause: cause('VOLCANO') }, null],
  ['an unknown reason', { available: true, revivalReason: 'volcano' as never }, null],
  ['no cause', { available: true }, null],
])('explains why a site revived: %s', (_name, refresh, expected) => {
  expect(revivalReasonOf(told({ refresh: testRefresh(refresh) }).refresh)).toBe(expected);
});

describe('the haptic feedback for points in range', () => {
  const step = (inside: string[], north: number, rest = {}) =>
    ctaHapticStep(new Set(inside), testPlace, [testPoint('a', { north, ...rest })], null);

  it.each([
    ['enters a point at the edge of its range', [], 39.9, ['a'], ['a']],
    ['does not enter it outside the range', [], 40.5, [], []],
    ['does not leave it within the margin', ['a'], 54.9, ['a'], []],
    ['leaves it outside the margin', ['a'], 55.5, [], []],
  ])('%s', (_name, before, north, inside, entered) => {
    const after = step(before, north);
    expect([[...after.inside], after.entered]).toEqual([inside, entered]);
  });

  it('does not enter a completed point', () => {
    expect(step([], 5, { readState: 'COMPLETED' }).entered).toEqual([]);
  });
});
