import { GeoJSONSource } from '@maplibre/maplibre-react-native';
import type { FeatureCollection } from 'geojson';
import { memo, useImperativeHandle, useMemo, useState } from 'react';
import { MapLayer } from './MapLayer';
import { useMapPresses } from './mapPresses';
import type { MapSourceHandle, MapSourceProps } from './mapTypes';
import { movingMaxZoom } from './movingSource';

/**
 * Decimal places of coordinates (0.1 m on the ground) and of other numbers, such as sizes and
 * opacities.
 */
const finest = { place: 1e6, property: 1e3 };
const isIndex = /^\d/;

/**
 * Rounds all numbers. Data is sent to the native map as text, sometimes in every frame, and each
 * digit costs time.
 */
const asText = (data: FeatureCollection) =>
  JSON.stringify(data, (name, value: unknown) => {
    if (typeof value !== 'number') return value;
    const step = isIndex.test(name) ? finest.place : finest.property;
    return Math.round(value * step) / step;
  });

export const MapSource = memo(function MapSource(props: MapSourceProps) {
  const { ref, id, data, moving, buffer, tolerance, layers } = props;
  // Not `setNativeProps`: React Native would resend the data each time a sibling changes.
  const [frame, setFrame] = useState<FeatureCollection | null>(null);
  useImperativeHandle(ref, (): MapSourceHandle => ({ setData: setFrame }), []);
  const shown = frame ?? data;
  const text = useMemo(() => asText(shown), [shown]);

  useMapPresses(props);
  return (
    <GeoJSONSource
      id={id}
      data={text}
      buffer={buffer}
      tolerance={tolerance}
      maxzoom={moving ? movingMaxZoom : undefined}
    >
      {layers.map((layer) => (
        <MapLayer key={layer.id} {...layer} source={id} />
      ))}
    </GeoJSONSource>
  );
});
