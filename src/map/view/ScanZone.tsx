import type { FeatureCollection } from 'geojson';
import { useMemo } from 'react';
import { MapSource } from '@/platform/map/MapSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { MAP_READOUT } from '../explore/pointSign';
import { mapSource } from './drawOrder';
import { textProperty } from './featureValues';
import type { ScanZoneFeature } from './mapInputs';

type LinePaint = Extract<MapLayerProps, { type: 'line' }>['paint'];

const { width, dash, opacity } = MAP_READOUT.range;
const round = { 'line-cap': 'round', 'line-join': 'round' } as const;
const line: LinePaint = { 'line-color': textProperty('ink'), 'line-width': width };
const waiting: LinePaint = { ...line, 'line-dasharray': [dash, dash], 'line-opacity': opacity };
/** One endless dash: MapLibre cannot remove `line-dasharray` from a visible layer. */
const latched: LinePaint = { ...line, 'line-dasharray': [1_000_000, 0], 'line-opacity': 1 };

type Props = { feature: ScanZoneFeature; minZoom: number; isLatched: boolean };

/** The zone from which the selected point can be scanned. */
export function ScanZone({ feature, minZoom, isLatched }: Props) {
  const data = useMemo<FeatureCollection>(
    () => ({ type: 'FeatureCollection', features: [feature] }),
    [feature],
  );
  const paint = isLatched ? latched : waiting;
  const layers: MapLayerProps[] = [
    { id: 'scan-zone-range', type: 'line', minzoom: minZoom, layout: round, paint },
  ];
  return <MapSource id={mapSource.scanZone} data={data} tolerance={0} layers={layers} />;
}
