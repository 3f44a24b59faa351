import type { StrongSignal } from '../../src/contract/mapPoints';
import { testPaleo, testPoint } from '../../src/points/testPoint';

/** Close to the equator, the map's first view is detailed enough to show every point on its own. */
export const player = { lat: 1, lng: 32 };

const columns = 15;
const rows = 20;
const stepDeg = { lat: 0.00036, lng: 0.00031 };
const eras = ['TRIASSIC', 'JURASSIC', 'CRETACEOUS', 'NEOGENE'];

const signal = (id: string): StrongSignal => ({
  id,
  promise: 'realFind',
  albumKey: null,
  albumName: null,
  volume: null,
});

/** Rows that neither the HUD nor the dock covers. */
const isFree = (row: number) => row >= 7 && row < 13;

/**
 * 300 unread points in one view, all of them animated: most pulse, every tenth is an area, and 15
 * in the middle are strong signals.
 */
export const crowd = Array.from({ length: columns * rows }, (_, i) => {
  const [column, row] = [i % columns, Math.floor(i / columns)];
  return testPoint(`point-${i}`, {
    lat: player.lat + (row - rows / 2 + 0.5) * stepDeg.lat,
    lng: player.lng + (column - columns / 2 + 0.5) * stepDeg.lng,
    placement: i % 10 === 5 ? 'TERRAIN' : 'PLACE',
    radiusMeters: 60,
    paleo: testPaleo({ epochKey: eras[i % eras.length], hasConfirmedNearby: i % 7 === 0 }),
    signal: isFree(row) && i % 6 === 0 ? signal(`signal-${i}`) : null,
  });
});

export const crowdRegion = {
  latitude: player.lat,
  longitude: player.lng,
  latitudeDelta: 0.01,
  longitudeDelta: 0.01,
};

/** A scan that never ends. */
export const sweep = {
  startedAt: Date.now(),
  latchedAt: null,
  targetLat: player.lat,
  targetLng: player.lng + 0.001,
  radiusM: 60,
};
