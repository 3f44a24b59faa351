import '@/platform/testing/androidPhone';

import { render, screen } from '@testing-library/react-native';
import { mapSource } from './drawOrder';
import { createMapFacts } from './mapFacts';
import { ScanSweep } from './ScanSweep';
import { PeerTerrainWaves } from './waves/PeerTerrainWaves';
import { TerrainSearchWave } from './waves/TerrainSearchWave';

const player = { lat: 55.75, lng: 37.6 };
const sweep = { startedAt: 0, latchedAt: null, targetLat: 55.75, targetLng: 37.6, radiusM: 40 };
const viewport = createMapFacts(player, { latitudeDelta: 0.01, longitudeDelta: 0.01 }, 17);
const search = { run: null, radiusM: 300, previousRadiusM: null, player, viewport, bearing: 0 };

test.each([
  [
    'a scan',
    mapSource.pointSweep,
    <ScanSweep key="scan" sweep={sweep} player={player} reduceMotion />,
  ],
  ['a terrain search', mapSource.terrainWave, <TerrainSearchWave key="search" {...search} />],
  [
    "another player's search",
    mapSource.peerWaves,
    <PeerTerrainWaves key="peer" pulses={[]} viewport={viewport} reduceMotion />,
  ],
])('phones draw the circles of %s without visible corners', async (_, id, circles) => {
  await render(circles);
  const [source] = screen.container.queryAll(({ props }) => props.id === id);
  // The native map simplifies shapes by `tolerance` pixels at `maxzoom`, and then enlarges them.
  const { tolerance = 0.375, maxzoom = 18 } = source!.props;
  expect(tolerance * 2 ** (viewport.zoom - maxzoom)).toBeLessThan(1);
});
