import { useState } from 'react';
import type { LatLng } from '@/contract/calls';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapLayer } from '@/platform/map/MapLayer';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { rangeRing } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { emptyFeatureCollection } from '../collections';
import { mapSource } from '../drawOrder';
import { isText, numberProperty } from '../featureValues';
import { placeAbove } from '../flatMap';
import { sweepFill } from '../groundPaint';
import type { MapViewport } from '../mapFacts';
import { RangeLabel } from './RangeLabel';
import { createTerrainSearchFrames, TERRAIN_SCAN_WAVE_MS, validRingRadius } from './terrainWave';
import type { TerrainSearchRun } from './useTerrainSearchRun';

type LinePaint = Extract<MapLayerProps, { type: 'line' }>['paint'];
const ringLayer = (kind: 'ghost' | 'edge', paint: LinePaint): MapLayerProps => ({
  id: `yoth-terrain-scan-ring-${kind}`,
  type: 'line',
  filter: isText('kind', kind),
  paint: { ...paint, 'line-opacity': numberProperty('opacity') },
});

const layers: MapLayerProps[] = [
  {
    id: 'yoth-terrain-scan-wave-fill',
    type: 'fill',
    filter: ['==', ['geometry-type'], 'Polygon'],
    paint: sweepFill,
  },
  ringLayer('ghost', {
    'line-color': colors.textMuted,
    'line-width': rangeRing.ghostWidth,
    'line-dasharray': rangeRing.ghostDash,
  }),
  ringLayer('edge', { 'line-color': 'rgba(200, 235, 255, 0.5)', 'line-width': rangeRing.width }),
];

type Props = {
  run: TerrainSearchRun | null;
  /** The scanner's range, or null if unknown, and its value before it last grew. */
  radiusM: number | null;
  previousRadiusM: number | null;
  player: LatLng;
  viewport: MapViewport;
  bearing: number;
};

/** The wave of a terrain search, followed by a ring that shows the scanner's range. */
export function TerrainSearchWave(props: Props) {
  const { run, radiusM, previousRadiusM, player, viewport, bearing } = props;
  const [frame] = useState(createTerrainSearchFrames);
  const startedAt = run?.startedAt ?? 0;
  return (
    <>
      <AnimatedGeoJsonSource
        id={mapSource.terrainWave}
        active={run !== null}
        restartKey={startedAt}
        compute={(now) =>
          frame({ startedAt, player, radiusM, previousRadiusM, bounds: viewport.bounds() }, now)
        }
        idleData={emptyFeatureCollection}
      >
        {layers.map((layer) => (
          <MapLayer key={layer.id} {...layer} />
        ))}
      </AnimatedGeoJsonSource>
      {run && validRingRadius(radiusM) && Number.isFinite(player.lat + player.lng) && (
        <RangeLabel
          key={run.token}
          place={placeAbove(player, radiusM, bearing)}
          radiusM={radiusM}
          shownAt={startedAt + TERRAIN_SCAN_WAVE_MS}
        />
      )}
    </>
  );
}
