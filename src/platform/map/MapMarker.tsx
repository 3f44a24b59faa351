import { Marker } from '@maplibre/maplibre-react-native';
import { StyleSheet, View } from 'react-native';
import type { MapMarkerProps } from './mapTypes';

/** Fits the largest marker that lets presses through. */
const room = { width: 280, height: 96 };

/** A React Native view at a position on the map. */
export function MapMarker({ id, place, pressThrough, onPress, children }: MapMarkerProps) {
  if (!pressThrough) {
    return (
      <Marker id={id} lngLat={place} onPress={onPress}>
        {children}
      </Marker>
    );
  }
  // MapLibre Native blocks presses within the size of a marker. So this one is 1 px large, and its
  // content overflows.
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
