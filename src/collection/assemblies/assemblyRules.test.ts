import type { Assembly } from '@/contract/card';
import {
  assemblyBlockHeight,
  initialBearingDeg,
  nearestAssemblyMeters,
  sortAssemblies,
} from './assemblyRules';

const begun = (cardKey: string, startLng: number, updatedAt: string) =>
  ({ cardKey, startLat: 0, startLng, updatedAt }) as Assembly;

const items = [
  begun('far', 2, '2026-05-03T10:00:00Z'),
  begun('old', 1, '2026-05-01T10:00:00Z'),
  begun('undated', 3, 'some day'),
];

it.each([
  ['the nearest first', { lat: 0, lng: 0 }, ['old', 'far', 'undated'], 111_195],
  ['the latest first without a position', null, ['far', 'old', 'undated'], null],
])('lists %s', (_, position, order, nearest) => {
  const given = [...items];
  expect(sortAssemblies(given, position).map(({ cardKey }) => cardKey)).toEqual(order);
  expect(given).toEqual(items);
  const meters = nearestAssemblyMeters(items, position);
  expect(meters && Math.round(meters)).toBe(nearest);
});

it.each([
  [1, 0, 0],
  [0, 1, 90],
  [-1, 0, 180],
  [0, -1, 270],
  // Across the pole.
  [60, 180, 0],
])('starts towards %s, %s at a bearing of %s', (lat, lng, bearing) => {
  expect(initialBearingDeg({ lat: 0, lng: 0 }, { lat, lng })).toBeCloseTo(bearing, 6);
});

it.each([
  [0, 212],
  [2, 212],
  [3, 240],
  [8, 296],
])('calculates the height of a block with %s parts as %s', (parts, height) => {
  expect(assemblyBlockHeight(parts)).toBe(height);
});
