import { Marker } from '@maplibre/maplibre-react-native';
import { StyleSheet, View } from 'react-native';
import type { MapMarkerProps } from './mapTypes';

/** Room for the largest view that presses go through. */
const room = { width: 280, height: 96 };

/** An ordinary view that stays on its place of the map. */
export function MapMarker({ id, place, pressThrough, onPress, children }: MapMarkerProps) {
  if (!pressThrough) {
    return (
      <Marker id={id} lngLat={place} onPress={onPress}>
        {children}
      </Marker>
    );
  }
  // The library keeps every press within a marker's size from the map, so this one has next to none.
  return (
    <Marker id={id} lngLat={place} anchor="top-left" offset={[-room.width / 2, -room.height / 2]}>
      <View style={styles.corner}>
        <View style={styles.room}>{children}</View>
      </View>
    </Marker>
  );
}

const styles = StyleSheet.create({
  corner: { width: 1, height: 1 },
  room: {
    position: 'absolute',
    ...room,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
