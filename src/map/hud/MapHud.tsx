import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { type MapHudLayout, mapHudLayout } from '@/tokens/dock';
import { HudChips } from './HudChips';
import { MapChargeBlock } from './MapChargeBlock';
import { MapKitSlot } from './MapKitSlot';
import { MapLevelPlate } from './MapLevelPlate';
import { MapNewbieWeek } from './MapNewbieWeek';
import { MapWalkTaskSlot } from './MapWalkTaskSlot';
import { WeatherPlate } from './MapWeatherChip';
import { useMapSlotView } from './useMapSlotView';
import { useProgressTick } from './useProgressTick';

export type HudPlace = Pick<MapHudLayout, 'row1Top' | 'row2Top'>;

/**
 * The head-up display: how the player stands, over the upper edge of the map. Each piece reads what it
 * shows, so that nothing else is drawn again with it.
 */
export const MapHud = memo(function MapHud() {
  const { top } = useSafeAreaInsets();
  const { row1Top, row2Top, belowRow2 } = useMemo(() => mapHudLayout(top), [top]);
  const lost = usePlayerPlace(({ coords, unresolved }) => !coords && unresolved);
  if (lost) return null;
  return (
    <View style={styles.hud}>
      <MapLevelPlate row1Top={row1Top} row2Top={row2Top} />
      <MapChargeBlock row1Top={row1Top} row2Top={row2Top} />
      <WideSlot row1Top={row1Top} row2Top={row2Top} />
      <HudChips top={row2Top} />
      <MapNewbieWeek top={belowRow2} />
      <WeatherPlate top={belowRow2} />
      <ProgressTick />
    </View>
  );
});

const WideSlot = (place: HudPlace) =>
  useMapSlotView() === 'task' ? <MapWalkTaskSlot {...place} /> : <MapKitSlot {...place} />;

function ProgressTick() {
  useProgressTick();
  return null;
}

const styles = StyleSheet.create({
  hud: {
    ...StyleSheet.absoluteFill,
    ...mapOverlayFabStyles.aboveMapLayers,
    pointerEvents: 'box-none',
  },
});
