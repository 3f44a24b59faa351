import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { mapDockLayout } from '@/tokens/dock';
import { keySlot, screenGutter } from '@/tokens/layout';

export function MapKeySlot({ children }: { children: ReactNode }) {
  const { keyBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  return (
    <View style={[styles.slot, mapOverlayFabStyles.aboveMapLayers, { bottom: keyBottom }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    height: keySlot,
  },
});
