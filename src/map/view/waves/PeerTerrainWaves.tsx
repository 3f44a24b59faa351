import { serverNowMs } from '@/api/serverClock';
import type { TerrainPulse } from '@/contract/mapPoints';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { mapSource } from '../drawOrder';
import { numberProperty } from '../featureValues';
import type { MapViewport } from '../mapFacts';
import { peerWavesFrame } from './terrainWave';

const layers: MapLayerProps[] = [
  {
    id: 'yoth-terrain-peer-waves-fill',
    type: 'fill',
    paint: {
      'fill-color': 'rgba(148, 158, 172, 0.4)',
      'fill-outline-color': 'rgba(188, 198, 210, 0.48)',
      'fill-opacity': numberProperty('opacity'),
    },
  },
];

type Props = { pulses: readonly TerrainPulse[]; viewport: MapViewport; reduceMotion: boolean };

/** Grey waves that spread where other players search the terrain. */
export function PeerTerrainWaves({ pulses, viewport, reduceMotion }: Props) {
  return (
    <AnimatedGeoJsonSource
      id={mapSource.peerWaves}
      active={pulses.length > 0 && !reduceMotion}
      restartKey={pulses.map(({ scannedAt }) => scannedAt).join('|')}
      compute={() => peerWavesFrame(pulses, serverNowMs(), viewport.bounds())}
      tolerance={0}
      layers={layers}
    />
  );
}
