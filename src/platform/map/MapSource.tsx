import { GeoJSONSource, type GeoJSONSourceRef } from '@maplibre/maplibre-react-native';
import type { FeatureCollection } from 'geojson';
import {
  useCallback,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { MapSourceContext } from './drawOrder';
import type { MapSourceHandle, MapSourceProps } from './mapTypes';
import { movingMaxZoom } from './movingSource';

/** GeoJSON data and the layers that draw it. */
export function MapSource(props: MapSourceProps) {
  const { ref, id, data, moving, buffer, tolerance, hitbox, onPress, children } = props;
  const source = useRef<GeoJSONSourceRef>(null);
  const [firstData] = useState(data);
  const shown = useRef(firstData);

  // Past the first one, data goes straight to the native view: drawing again would send every layer
  // along with it.
  const setData = useCallback((next: FeatureCollection) => {
    if (next === shown.current) return;
    shown.current = next;
    source.current?.getAnimatableRef()?.setNativeProps({ data: JSON.stringify(next) });
  }, []);
  useLayoutEffect(() => setData(data), [data, setData]);
  useImperativeHandle(ref, (): MapSourceHandle => ({ setData }), [setData]);

  const box = useMemo(
    () => hitbox && { top: hitbox, right: hitbox, bottom: hitbox, left: hitbox },
    [hitbox],
  );
  return (
    <MapSourceContext value={id}>
      <GeoJSONSource
        ref={source}
        id={id}
        data={firstData}
        buffer={buffer}
        tolerance={tolerance}
        maxzoom={moving ? movingMaxZoom : undefined}
        hitbox={box || undefined}
        onPress={
          onPress &&
          ((event) => {
            const [feature] = event.nativeEvent.features;
            if (feature) onPress(feature);
          })
        }
      >
        {children}
      </GeoJSONSource>
    </MapSourceContext>
  );
}
