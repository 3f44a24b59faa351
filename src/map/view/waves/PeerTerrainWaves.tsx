import { serverNowMs } from '@/api/serverClock';
import type { TerrainPulse } from '@/contract/mapPoints';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapLayer } from '@/platform/map/MapLayer';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { emptyCollection } from '../collections';
import { mapSource } from '../drawOrder';
import { numberOf } from '../featureValues';
import type { MapFacts } from '../mapFacts';
import { peerWavesFrame } from './terrainWave';

const layer: MapLayerProps = {
  id: 'yoth-terrain-peer-waves-fill',
  type: 'fill',
  paint: {
    'fill-color': 'rgba(148, 158, 172, 0.4)',
    'fill-outline-color': 'rgba(188, 198, 210, 0.48)',
    'fill-opacity': numberOf('opacity'),
  },
};

type Props = { pulses: readonly TerrainPulse[]; facts: MapFacts; reduceMotion: boolean };

/** Grey waves that spread where other players search the terrain. */
export function PeerTerrainWaves({ pulses, facts, reduceMotion }: Props) {
  return (
    <AnimatedGeoJsonSource
      id={mapSource.peerWaves}
      active={pulses.length > 0 && !reduceMotion}
      restartKey={pulses.map(({ scannedAt }) => scannedAt).join('|')}
      compute={() => peerWavesFrame(pulses, serverNowMs(), facts.bounds())}
      idleData={emptyCollection}
    >
      <MapLayer {...layer} />
    </AnimatedGeoJsonSource>
  );
}
