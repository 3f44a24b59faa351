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

/** As the server's answer brings it. */
const told = (rest: Partial<MapPoint>) =>
  mapPointsAnswer.read({ items: [testPoint('a', rest)] })!.items[0]!;

it.each([
  ['its own', 40, null, 40],
  ['widened', 40, 500, 500],
  ['never narrowed', 40, 20, 40],
  ['none where it is not a number', Number.NaN, null, 0],
])('the reach of a point is %s', (_name, radiusMeters, relaxed, expected) => {
  expect(reachOf(told({ radiusMeters }), relaxed)).toBe(expected);
});

it('tells how far a point is, and whether the scanner reaches it', () => {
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
  ['a next creature', { preview: testPreview({ next: creature }) }, true],
  ['a pool', { preview: testPreview({ poolTotal: 2 }) }, true],
  ['an empty preview', { preview: testPreview() }, false],
  ['geology alone', { paleo: testPaleo() }, true],
  ['no geology', { paleo: testPaleo({ hasGeology: false }) }, false],
  ['nothing known', { paleo: null }, true],
])('there is someone to find: %s', (_name, rest, expected) => {
  expect(pointHasFind(testPoint('a', rest))).toBe(expected);
});

it.each([
  ['unread', {}, true],
  ['read', { readState: 'COMPLETED' as const }, false],
  ['revived', { readState: 'COMPLETED' as const, refresh: testRefresh({ available: true }) }, true],
  ['barren', { paleo: testPaleo({ hasSomeoneToFind: false }) }, false],
])('worth walking to: %s', (_name, rest, expected) => {
  expect(pointIsTarget(testPoint('a', rest))).toBe(expected);
});

const cause = (code: string) => ({ code, value: 1, at: '2026-05-01T08:00:00Z' }) as never;

it.each([
  ['not revived', { revivalReason: 'rain' as const }, null],
  ['named', { available: true, revivalReason: 'frost' as const, cause: cause('WASHOUT') }, 'frost'],
  ['a washout', { available: true, cause: cause('WASHOUT') }, 'rain'],
  ['frost heave', { available: true, cause: cause('FROST_HEAVE') }, 'frost'],
  ['walking', { available: true, cause: cause('COVERAGE') }, 'walk'],
  ['a cause of a later version', { available: true, cause: cause('VOLCANO') }, null],
  ['a reason of a later version', { available: true, revivalReason: 'volcano' as never }, null],
  ['nothing told', { available: true }, null],
])('why a site woke up: %s', (_name, refresh, expected) => {
  expect(revivalReasonOf(told({ refresh: testRefresh(refresh) }).refresh)).toBe(expected);
});

describe('the haptic of a point in reach', () => {
  const step = (inside: string[], north: number, rest = {}) =>
    ctaHapticStep(new Set(inside), testPlace, [testPoint('a', { north, ...rest })], null);

  it.each([
    ['enters at its reach', [], 39.9, ['a'], ['a']],
    ['is not entered beyond it', [], 40.5, [], []],
    ['stays within the margin', ['a'], 54.9, ['a'], []],
    ['is left beyond the margin', ['a'], 55.5, [], []],
  ])('%s', (_name, before, north, inside, entered) => {
    const after = step(before, north);
    expect([[...after.inside], after.entered]).toEqual([inside, entered]);
  });

  it('is not felt at a point that has nothing to give', () => {
    expect(step([], 5, { readState: 'COMPLETED' }).entered).toEqual([]);
  });
});
