import { normalizeBearing, pathChipLngLat, pointInWindow, zoomToFit } from './viewGeometry';

test('takes the zoom at which the tighter side fits', () => {
  const a = { lat: 0, lng: 0 };
  expect(zoomToFit(a, a, 100, 100)).toBe(Number.POSITIVE_INFINITY);
  expect(zoomToFit({ lat: 0, lng: -180 }, { lat: 0, lng: 180 }, 512, 10)).toBeCloseTo(0, 10);
  expect(zoomToFit({ lat: 0, lng: -180 }, { lat: 0, lng: 180 }, 1024, 10)).toBeCloseTo(1, 10);
  expect(zoomToFit(a, { lat: 10, lng: 0 }, 1, 512)).toBeGreaterThan(4);
});

describe('the chip on a route', () => {
  const path = [
    [0, 0],
    [0.001, 0],
    [0.001, 0.003],
  ];
  test.each([
    ['a path with one position', [[5, 5]], 96, null],
    [
      'a path without length',
      [
        [5, 5],
        [5, 5],
      ],
      96,
      [5, 5],
    ],
    ['at the start', path, 0, [0, 0]],
    ['never past the middle', path, 1e9, [0.001, 0.001]],
  ])('%s', (_, way, offset, place) => {
    const chip = pathChipLngLat(way, 15, offset);
    if (!place) return expect(chip).toBeNull();
    expect(chip?.[0]).toBeCloseTo(place[0] as number, 8);
    expect(chip?.[1]).toBeCloseTo(place[1] as number, 8);
  });
});

test.each([
  [{ lat: 5, lng: 5 }, true],
  [{ lat: 9, lng: 5 }, true],
  [{ lat: 9.1, lng: 5 }, false],
  [{ lat: 1.9, lng: 5 }, false],
  [{ lat: 5, lng: 10.1 }, false],
])('reports whether %j is in the uncovered part of the map: %s', (point, inside) => {
  expect(pointInWindow(point, [0, 0, 10, 10], 100, 10, 20)).toBe(inside);
});

test('reports everything as visible until the view is known', () => {
  const far = { lat: 80, lng: 0 };
  expect(pointInWindow(far, [Number.NaN, 0, 1, 1], 100, 0, 0)).toBe(true);
  expect(pointInWindow(far, [0, 0, 1, 1], 0, 0, 0)).toBe(true);
});

test.each([
  [Number.NaN, 0],
  [180, 180],
  [-180, 180],
  [190, -170],
  [540, 180],
  [359, -1],
])('normalizes %d degrees to %d', (bearing, folded) => {
  expect(normalizeBearing(bearing)).toBe(folded);
});
