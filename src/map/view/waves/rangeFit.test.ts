import { metersPerPixel } from '@/points/geo';
import { offsetPx } from '../flatMap';
import { terrainScanFitStop } from './rangeFit';

const player = { lat: 55.75, lng: 37.6 };
const request = {
  ...{ player, center: player, radiusM: 300, zoom: 15, bearing: 0 },
  ...{ width: 360, height: 640, windowTop: 140, windowBottom: 460 },
};

it.each([
  ['the ring is in view', { zoom: 14 }],
  ['there is no range', { radiusM: 0 }],
  ['the free part is empty', { windowBottom: 140 }],
  ['the place is not on the map', { player: { lat: 200, lng: 0 } }],
  ['the position is invalid', { player: { lat: Number.NaN, lng: 0 } }],
])('does not move the camera when %s', (_, rest) => {
  expect(terrainScanFitStop({ ...request, ...rest })).toBeNull();
});

it.each([0, 90, -135])(
  'moves the whole ring into the uncovered part of the map, rotated by %i degrees',
  (bearing) => {
    const turned = { ...request, bearing, zoom: 17, center: { lat: 55.76, lng: 37.62 } };
    const stop = terrainScanFitStop(turned);
    const zoom = stop?.zoom ?? 0;
    const [lng = 0, lat = 0] = stop?.center ?? [];
    const { x, y } = offsetPx({ lat, lng }, player, zoom, bearing);
    expect(300 / metersPerPixel(player.lat, zoom)).toBeCloseTo(160);
    expect(x).toBeCloseTo(0, 0);
    expect(y).toBeCloseTo(300 - 320, 0);
  },
);

it('never zooms in', () => {
  const away = terrainScanFitStop({ ...request, zoom: 12, center: { lat: 55.9, lng: 37.6 } });
  expect(away?.zoom).toBe(12);
});
