import { Layer, type LayerProps } from '@maplibre/maplibre-react-native';
import { memo, useContext } from 'react';
import { MapSourceContext, slotOf } from './drawOrder';
import type { MapLayerProps } from './mapTypes';

export const MapLayer = memo(function MapLayer(props: MapLayerProps) {
  const source = useContext(MapSourceContext);
  const placed = { ...props, source, beforeId: slotOf(source) };
  return <Layer {...(placed as LayerProps)} />;
});
