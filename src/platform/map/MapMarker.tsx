import { Marker } from '@maplibre/maplibre-react-native';
import type { MapMarkerProps } from './mapTypes';

/** An ordinary view that stays on its place of the map. */
export function MapMarker({ id, place, anchor = 'center', children }: MapMarkerProps) {
  return (
    <Marker id={id} lngLat={place} anchor={anchor}>
      {children}
    </Marker>
  );
}
