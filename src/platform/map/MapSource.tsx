import {
  GeoJSONSource,
  type GeoJSONSourceRef,
  type PressEventWithFeatures,
} from '@maplibre/maplibre-react-native';
import type { Feature, FeatureCollection } from 'geojson';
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

/** Of all features within the hitbox, the one closest to the finger. */
function nearest({ features, lngLat: [lng, lat] }: PressEventWithFeatures): Feature | undefined {
  const squash = Math.cos((lat * Math.PI) / 180);
  const away = ({ geometry }: Feature) => {
    if (geometry.type !== 'Point') return Number.MAX_VALUE;
    const [east = 0, north = 0] = geometry.coordinates;
    return Math.hypot((east - lng) * squash, north - lat);
  };
  return [...features].sort((a, b) => away(a) - away(b))[0];
}

/** A tenth of a metre on the ground; of sizes and opacities, less than anyone sees. */
const finest = { place: 1e6, property: 1e3 };
const isIndex = /^\d/;

/** Data reaches the native map as text, some of it many times a second: all further digits cost time. */
const asText = (data: FeatureCollection) =>
  JSON.stringify(data, (name, value: unknown) => {
    if (typeof value !== 'number') return value;
    const step = isIndex.test(name) ? finest.place : finest.property;
    return Math.round(value * step) / step;
  });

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
    source.current?.getAnimatableRef()?.setNativeProps({ data: asText(next) });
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
            const feature = nearest(event.nativeEvent);
            if (feature) onPress(feature);
          })
        }
      >
        {children}
      </GeoJSONSource>
    </MapSourceContext>
  );
}
