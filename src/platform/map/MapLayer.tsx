import { Layer, type LayerProps } from '@maplibre/maplibre-react-native';
import { memo } from 'react';
import { slotOf } from './drawOrder';
import type { MapLayerProps } from './mapTypes';

export const MapLayer = memo(function MapLayer(props: MapLayerProps & { source: string }) {
  return <Layer {...(props as LayerProps)} beforeId={slotOf(props.source)} />;
});
