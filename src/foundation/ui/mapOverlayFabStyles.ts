import { StyleSheet } from 'react-native';
import { MAP_FAB_SIZE } from '@/tokens/dock';
import { colors } from '@/tokens/palette';

/** Stacking order over the map: round buttons, then the map's plates, then sheets. */
export const mapOverlayFabStyles = StyleSheet.create({
  base: {
    position: 'absolute',
    width: MAP_FAB_SIZE,
    height: MAP_FAB_SIZE,
    borderRadius: MAP_FAB_SIZE / 2,
    backgroundColor: colors.surface,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 20,
    elevation: 6,
  },
  aboveMapLayers: { zIndex: 25, elevation: 8 },
  aboveMapFabs: { zIndex: 80, elevation: 28 },
});
