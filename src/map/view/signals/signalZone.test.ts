import type { LatLng } from '@/contract/calls';
import { mapDockLayout, mapHudLayout } from '@/tokens/dock';
import {
  pointOnScreen,
  signalEdgePipCenter,
  signalEdgePipCenters,
  signalEdgeZone,
} from './signalZone';

const zone = { left: 20, top: 100, right: 340, bottom: 400 };

it.each([
  ['none inside', { x: 180, y: 250 }, null],
  ['none over a sign that is partly visible', { x: 250, y: 418 }, null],
  ['none without a screen position', { x: Number.NaN, y: 0 }, null],
  ['straight above', { x: 180, y: -5000 }, { x: 180, y: 114 }],
  ['to the right', { x: 900, y: 250 }, { x: 326, y: 250 }],
  ['towards a corner', { x: 180 - 1460, y: 250 + 1360 }, { x: 34, y: 386 }],
])('places a pip on the edge of the uncovered part of the map: %s', (_, point, pip) => {
  expect(signalEdgePipCenter(point, zone)).toEqual(pip);
});

it('moves a pip away from the player and the distance label', () => {
  const right = { x: 900, y: 250 };
  const dot = { x: 320, y: 250, r: 17 };
  const far = (place: { x: number; y: number } | null) =>
    Math.hypot((place?.x ?? 0) - dot.x, (place?.y ?? 0) - dot.y);
  const pip = signalEdgePipCenter(right, zone, [dot]);
  expect(pip?.x).toBeCloseTo(326);
  expect(far(pip)).toBeGreaterThan(17 + 16);
  expect(far(pip)).toBeLessThan(60);
  // If no position is free, the pip still points in the right direction.
  expect(signalEdgePipCenter(right, zone, [{ ...dot, r: 999 }])).toEqual({ x: 326, y: 250 });
});

it('places the pips of signals in the same direction beside each other', () => {
  const signals = [900, 1200, 1500].map((x) => ({ x, y: 250 }));
  const pips = signalEdgePipCenters([...signals, null], zone, []);
  const heights = pips.flatMap((pip) => pip?.y ?? []).sort((a, b) => a - b);
  expect(heights).toHaveLength(3);
  const gaps = heights.slice(1).map((y, i) => y - heights[i]!);
  expect(Math.min(...gaps)).toBeGreaterThan(28);
});

it('leaves the HUD and the map buttons free', () => {
  const hud = mapHudLayout(24);
  const dock = mapDockLayout(0);
  const plain = signalEdgeZone(hud, dock, 360, 640);
  expect(plain).toEqual({
    ...{ left: 16, right: 344, top: hud.row2Bottom + 8 },
    bottom: 640 - dock.keyTop - 48 - 12 - 8,
  });
  const crowded = signalEdgeZone(hud, dock, 360, 640, { newbieChip: true, compass: true });
  expect(crowded).toMatchObject({
    ...{ top: (plain?.top ?? 0) + 28 + 8, bottom: (plain?.bottom ?? 0) - 48 - 8 },
  });
  expect(signalEdgeZone(hud, dock, 0, 640)).toBeNull();
  expect(signalEdgeZone(hud, dock, 360, 300)).toBeNull();
});

describe('a position far behind the camera of a tilted map', () => {
  const center: LatLng = { lat: 55.75, lng: 37.6 };
  const look = { center, zoom: 16, pitch: 60, width: 360, height: 640 };

  it.each([
    ['south of a map that looks north', 0, { lat: 55.7, lng: 37.6 }, 'below'],
    ['west of a map that looks east', 90, { lat: 55.75, lng: 37.5 }, 'below'],
    ['ahead', 0, { lat: 55.8, lng: 37.6 }, null],
    ['just below the view', 0, { lat: 55.746, lng: 37.6 }, null],
  ])('%s', (_, bearing, place, side) => {
    const point = pointOnScreen(place, { ...look, bearing });
    if (!side) return expect(point).toBeNull();
    expect(point?.y).toBeGreaterThan(look.height);
    expect(Math.abs((point?.x ?? 0) - 180)).toBeLessThan(look.height / 10);
  });
});
