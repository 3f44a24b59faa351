import type { FixMeta } from './fix';
import {
  approxFixRadiusM,
  buildApproxFixFeatureCollection,
  distanceMetersApprox,
  GEO_IP_APPROX_RADIUS_M,
  lngLatCircleRing,
  MAP_ZOOM_MAX,
  MAP_ZOOM_MIN,
  screenSpanMeters,
  showsPlayerFixMarker,
  terrainWaveMaxRadiusM,
  type VisibleBounds,
  zoomForScreenSpan,
  zoomWhereCircleRadiusReaches,
} from './geo';

it.each([
  ['the same place', [55.75, 37.6, 55.75, 37.6], 0],
  ['a degree along a meridian', [10, 20, 11, 20], 111_195],
  ['a degree along a far parallel', [60, 20, 60, 21], 55_597],
  ['over the date line', [0, 179.5, 0, -179.5], 111_195],
  ['the other side of the earth', [30, 0, -30, 180], 20_015_115],
] as const)('measures the distance: %s', (_name, [lat1, lng1, lat2, lng2], expected) => {
  const metres = distanceMetersApprox(lat1, lng1, lat2, lng2);
  expect(Math.abs(metres - expected)).toBeLessThanOrEqual(Math.max(1, expected * 1e-5));
});

describe('a circle on the ground', () => {
  it.each([
    [55.75, 37.6, 150],
    [-33.9, 151.2, 10_000],
    [0, 0, 40],
  ])('has the same radius everywhere and is closed (%d, %d, %d m)', (lat, lng, radius) => {
    const ring = lngLatCircleRing(lat, lng, radius);
    expect(ring).toHaveLength(65);
    expect(ring.at(-1)).toEqual(ring[0]);
    expect(ring[0]?.[1]).toBeGreaterThan(lat);
    for (const [ringLng = 0, ringLat = 0] of ring) {
      expect(distanceMetersApprox(lat, lng, ringLat, ringLng)).toBeCloseTo(radius, 2);
    }
  });

  it('continues beyond 180 degrees, so that it stays in one piece', () => {
    const east = Math.max(...lngLatCircleRing(0, 179.99, 5000).map(([lng = 0]) => lng));
    expect(east).toBeGreaterThan(180);
  });
});

it.each([
  ['a small view', 0.001, 2970],
  ['a wide view', 0.05, 10_535],
  ['the whole country', 5, 28_000],
])('extends a terrain wave to every corner of %s', (_name, half, expected) => {
  const bounds: VisibleBounds = { sw: [20 - half, 10 - half], ne: [20 + half, 10 + half] };
  const radius = terrainWaveMaxRadiusM(10, 20, bounds);
  expect(Math.abs(radius - expected)).toBeLessThan(expected * 0.02);
});

describe('zoom', () => {
  it('converts a length on the ground to pixels and back', () => {
    const zoom = zoomForScreenSpan(55.75, 360, 600);
    expect(screenSpanMeters(55.75, 360, zoom)).toBeCloseTo(600, 6);
    expect(zoomWhereCircleRadiusReaches(600, 55.75, 360)).toBeCloseTo(zoom, 6);
  });

  it.each([
    ['no radius', 0, 55, 24],
    ['a negative radius', -5, 55, 24],
    ['a missing radius', Number.NaN, 55, 24],
    ['a pole', 100, 90, 24],
    ['the other pole', 100, -90, 24],
    ['a huge radius', 1e12, 55, 0],
  ])('of a circle with %s', (_name, radius, lat, expected) => {
    expect(zoomWhereCircleRadiusReaches(radius, lat, 24)).toBe(expected);
  });

  it.each([
    ['no screen', 55, 0, 600, MAP_ZOOM_MIN],
    ['no span', 55, 360, 0, MAP_ZOOM_MIN],
    ['a negative span', 55, 360, -1, MAP_ZOOM_MIN],
    ['no latitude', Number.NaN, 360, 600, MAP_ZOOM_MIN],
    ['a huge span', 55, 360, 1e12, MAP_ZOOM_MIN],
    ['a tiny span', 55, 360, 0.001, MAP_ZOOM_MAX],
  ])("of a screen with %s stays within the map's limits", (_name, lat, px, span, expected) => {
    expect(zoomForScreenSpan(lat, px, span)).toBe(expected);
  });
});

describe('a rough position', () => {
  const fix = (source: FixMeta['source'], accuracyM: number | null = null): FixMeta => ({
    source,
    accuracyM,
    mocked: false,
    headingDeg: null,
  });

  it('comes from the IP address, or has an accuracy of a kilometre or worse', () => {
    expect([500, 2000].map((accuracyM) => approxFixRadiusM(fix('gps', accuracyM)))).toEqual([
      null,
      2000,
    ]);
    expect([null, fix('gps'), fix('lastKnown'), fix('ip')].map(approxFixRadiusM)).toEqual([
      null,
      null,
      null,
      GEO_IP_APPROX_RADIUS_M,
    ]);
    expect(showsPlayerFixMarker(fix('ip'))).toBe(false);
    expect(showsPlayerFixMarker(null)).toBe(true);
  });

  it('is shown as two circles, the outer one first', () => {
    const { features } = buildApproxFixFeatureCollection(10, 20, 1000);
    const radii = features.map(({ properties, geometry }) => {
      const [lng = 0, lat = 0] = geometry.coordinates[0]?.[0] ?? [];
      return [properties.band, Math.round(distanceMetersApprox(10, 20, lat, lng))];
    });
    expect(radii).toEqual([
      ['outer', 1000],
      ['inner', 550],
    ]);
  });

  it.each([
    [10, 20, 0],
    [Number.NaN, 20, 1000],
  ])('is not shown without valid coordinates and radius (%d, %d, %d m)', (lat, lng, radius) => {
    expect(buildApproxFixFeatureCollection(lat, lng, radius).features).toEqual([]);
  });
});
