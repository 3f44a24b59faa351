/*
 * Drives the wave and ring code with fixed clock readings and checks what would be drawn. Frames
 * are reduced to pairs of radius and opacity, so a case reads as what the player sees at that
 * moment. The remaining cases check the fading steps, the smaller previous range and the time
 * limits for other players' searches.
 */
import { distanceMetersApprox, type VisibleBounds } from '@/points/geo';
import { rangeRing } from '@/tokens/layout';
import {
  createTerrainSearchFrames,
  peerWavesFrame,
  TERRAIN_SCAN_WAVE_MS,
  terrainScanRingFeatureCollection,
  terrainScanRingOpacity,
} from './terrainWave';

const player = { lat: 55.75, lng: 37.6 };
const bounds: VisibleBounds = { sw: [37.59, 55.74], ne: [37.61, 55.76] };
const start = Date.parse('2026-05-01T10:00:00Z');

/** Radii of the shapes in a frame, in whole metres. */
const radii = (frame: ReturnType<ReturnType<typeof createTerrainSearchFrames>>) =>
  frame?.features.map(({ geometry, properties }) => {
    // A polygon nests its points in a list of rings, a line string holds them directly. One point
    // is enough, since every point of a circle is equally far from the player.
    const ring = geometry.type === 'Polygon' ? geometry.coordinates[0] : geometry.coordinates;
    const [lng = 0, lat = 0] = (ring?.[0] ?? []) as number[];
    const opacity = Math.round((properties?.opacity ?? 0) * 100) / 100;
    return [Math.round(distanceMetersApprox(player.lat, player.lng, lat, lng)), opacity];
  });

describe('a terrain search', () => {
  const view = { startedAt: start, player, radiusM: 800, previousRadiusM: 500, bounds };

  // Half of 1720 ms is 860: the eased progress is 1 - 0.5³ = 0.875, so the radius is 40 + 0.875 ×
  // 760 = 705 m, while the opacity falls linearly to 0.52 × 0.5 = 0.26.
  it.each([
    ['waits for the camera', -1, view, []],
    ['starts small', 0, view, [[40, 0.52]]],
    ['covers most of the range in half the time', 860, view, [[705, 0.26]]],
    [
      'shows the current and the previous range',
      1720,
      view,
      [
        [800, 1],
        [500, 1],
      ],
    ],
    [
      'fades',
      1720 + 1250,
      view,
      [
        [800, 0.75],
        [500, 0.75],
      ],
    ],
    ['is over', 1720 + 1600, view, undefined],
    ['crosses the whole view without a range', 1719, { ...view, radiusM: null }, [[2970, 0]]],
    ['leaves no ring without a range', 1720, { ...view, radiusM: null }, undefined],
    ['shows nothing without a player', 500, { ...view, player: { lat: Number.NaN, lng: 0 } }, []],
  ])('%s', (_, elapsed, at, expected) => {
    expect(radii(createTerrainSearchFrames()(at, start + elapsed))).toEqual(expected);
  });

  it('returns the same object while the ring does not change', () => {
    const frame = createTerrainSearchFrames();
    const first = frame(view, start + TERRAIN_SCAN_WAVE_MS);
    // Still within the hold time, so the opacity and therefore the cached ring are unchanged.
    expect(frame(view, start + TERRAIN_SCAN_WAVE_MS + 500)).toBe(first);
    expect(frame({ ...view, radiusM: 900 }, start + TERRAIN_SCAN_WAVE_MS + 500)).not.toBe(first);
  });
});

// At 1334 ms, 134 of 400 fading ms have passed; 134 / 400 × 3 is just over 1, which starts the
// second step.
it.each([
  [1199, 1],
  [1200, 0.75],
  [1334, 0.5],
  [1599, 0.25],
  [1600, null],
])('the range ring at %i ms', (elapsed, opacity) => {
  expect(terrainScanRingOpacity(elapsed, rangeRing.holdMs, rangeRing.fadeMs)).toBe(opacity);
});

it('shows the previous range only if it was smaller', () => {
  const kinds = (before: number | null) =>
    terrainScanRingFeatureCollection(55, 37, 500, before, 1).features.length;
  expect([300, 500, 0, null, Number.NaN].map(kinds)).toEqual([2, 1, 1, 1, 1]);
});

// Zero means that the frame is empty but a search is still within the clock tolerance; null means
// that none is.
it.each([
  ['running', [500], 1],
  ['in its last frame', [1720], 1],
  ['about to start, if the server clock is ahead', [-1500], 0],
  ['just over', [1800], 0],
  ['long over', [2000], null],
  ['only one of two', [90_000, 100], 1],
])("another player's search: %s", (_, ages, count) => {
  const pulses = ages.map((age) => ({ scannedAt: new Date(start - age).toISOString(), ...player }));
  // This date parses to NaN, which must neither draw a wave nor keep the frame alive.
  const broken = { scannedAt: 'yesterday', ...player };
  expect(peerWavesFrame([broken, ...pulses], start, bounds)?.features.length ?? null).toBe(count);
});
