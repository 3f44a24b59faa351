import type { VisibleBounds } from '@/points/geo';
import { testPoint } from '@/points/testPoint';
import {
  breathingSigns,
  clusteredSignCollections,
  drawnAreaSigns,
  fieldZoomOf,
  isGoal,
  isPlain,
  isTarget,
  mapSigns,
  unmergedSigns,
} from './mapSigns';
import {
  clusterExpansionZoom,
  createPoiMapClusterIndex,
  standalonePoiIdsAtZoom,
  standalonePoiIdsInView,
} from './pointClusters';

// Two neighbours, 60 m apart, and one point far from both.
const points = [
  testPoint('a'),
  testPoint('b', { north: 60, placement: 'TERRAIN', radiusMeters: 100 }),
  testPoint('c', { north: 3000, readState: 'OPEN' }),
  testPoint('lost', { lat: Number.NaN }),
];
const view = { targetId: null, goalPointIds: null, drawAsField: false };
const indexOf = (signs: ReturnType<typeof mapSigns>) =>
  createPoiMapClusterIndex(signs.filter(isPlain).map(({ point }) => point));

test('puts each sign into one source, and a selected goal into that of the target', () => {
  const goalPointIds = new Set(['a', 'b']);
  const signs = mapSigns(points, { ...view, targetId: 'a', goalPointIds });
  const kinds = signs.map((sign) => [
    sign.point.id,
    [isPlain, isGoal, isTarget].filter((is) => is(sign)).map(({ name }) => name),
  ]);
  expect(kinds).toEqual([
    ['a', ['isTarget']],
    ['b', ['isGoal']],
    ['c', ['isPlain']],
  ]);
});

test.each([
  [14, ['c'], [2]],
  [16, ['a', 'b', 'c'], []],
  [19.7, ['a', 'b', 'c'], []],
])('shows at zoom %d %j alone and clusters of %j', (zoom, alone, counts) => {
  const signs = mapSigns(points, view);
  const index = indexOf(signs);
  const { features } = clusteredSignCollections(signs, index, zoom).plain;
  const properties = features.map((feature) => feature.properties);
  expect(properties.flatMap((sign) => ('id' in sign ? [sign.id] : []))).toEqual(alone);
  expect(properties.flatMap((mark) => ('point_count' in mark ? [mark.point_count] : []))).toEqual(
    counts,
  );
  // Halos use the same index, so a halo never appears without its sign.
  expect([...standalonePoiIdsAtZoom(index, zoom)].sort()).toEqual(alone);
});

test('opens a cluster at the zoom where its points separate', () => {
  const signs = mapSigns(points, view);
  const index = indexOf(signs);
  const [cluster] = clusteredSignCollections(signs, index, 10).counts.features;
  const id = cluster?.properties.cluster_id ?? -1;
  const zoom = clusterExpansionZoom(index, id) ?? 0;
  expect(standalonePoiIdsAtZoom(index, zoom).size).toBeGreaterThan(
    standalonePoiIdsAtZoom(index, zoom - 1).size,
  );
});

test('returns only points within the view', () => {
  const index = indexOf(mapSigns(points, view));
  const { lat, lng } = testPoint('here');
  const bounds: VisibleBounds = { sw: [lng - 0.01, lat - 0.01], ne: [lng + 0.01, lat + 0.01] };
  expect([...standalonePoiIdsInView(index, bounds, 17)].sort()).toEqual(['a', 'b']);
});

test('draws an area as a field unless a cluster contains it, and without the halo of a point', () => {
  const signs = mapSigns(points, { ...view, drawAsField: true });
  const fieldsAt = (of: typeof signs, zoom: number) =>
    drawnAreaSigns(unmergedSigns(of, indexOf(of), zoom)).map(({ id }) => id);
  expect(fieldsAt(signs, 14)).toEqual([]);
  expect(fieldsAt(signs, 16)).toEqual(['b']);
  expect(breathingSigns(signs).map(({ id }) => id)).toEqual(['a']);

  const selected = mapSigns(points, { ...view, drawAsField: true, targetId: 'b' });
  expect(fieldsAt(selected, 10)).toEqual(['b']);
});

test('draws no fields if there are no areas', () => {
  expect(fieldZoomOf([testPoint('a')])).toBe(24);
});
