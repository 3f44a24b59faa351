import { useIsFocused } from 'expo-router';
import { memo, type Ref, useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LatLng } from '@/contract/calls';
import { Apart } from '@/foundation/ui/Apart';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { mapHudLayout } from '@/tokens/dock';
import { HudChips } from './HudChips';
import { closeHudSheet } from './hudSheetStore';
import { MapChargeBlock } from './MapChargeBlock';
import { MapKitSlot } from './MapKitSlot';
import { MapLevelPlate } from './MapLevelPlate';
import { MapNewbieWeek } from './MapNewbieWeek';
import { MapWalkTaskSlot } from './MapWalkTaskSlot';
import { type WeatherChipHandle, WeatherPlate } from './MapWeatherChip';
import { useMapSlotView } from './useMapSlotView';
import { useProgressTick } from './useProgressTick';

export type MapHudProps = {
  /** The player's position, or null while it is not reliable. */
  walkTaskAt: LatLng | null;
  walkTaskOffline: boolean;
  /**
   * True until the player has seen the results of a scan. Changes and celebrations wait until then.
   */
  walkTaskHold: boolean;
  weatherRef: Ref<WeatherChipHandle>;
  onKitNearestPoint: () => void;
};

/**
 * The head-up display: the player's progress, at the top of the map. Its parts read the stores
 * themselves, so that a change re-renders only the part that shows it.
 */
export const MapHud = memo(function MapHud(props: MapHudProps) {
  const { walkTaskAt, walkTaskOffline, walkTaskHold: hold, weatherRef, onKitNearestPoint } = props;
  const { top } = useSafeAreaInsets();
  const { row1Top, row2Top, belowRow2 } = useMemo(() => mapHudLayout(top), [top]);
  const view = useMapSlotView();
  return (
    <View style={styles.hud}>
      <Apart>
        <MapLevelPlate top={row1Top} hintTop={row2Top} />
        <MapChargeBlock top={row1Top} hintTop={row2Top} hold={hold} />
        {view === 'task' ? (
          <MapWalkTaskSlot top={row1Top} at={walkTaskAt} offline={walkTaskOffline} hold={hold} />
        ) : (
          <MapKitSlot top={row1Top} view={view} hold={hold} onNearestPoint={onKitNearestPoint} />
        )}
        <HudChips top={row2Top} weatherRef={weatherRef} />
        <MapNewbieWeek top={belowRow2} hold={hold} />
        <WeatherPlate top={belowRow2} />
        <HudRun />
      </Apart>
    </View>
  );
});

const HudRun = memo(function HudRun() {
  useProgressTick();
  const inView = useIsFocused();
  // Close the open sheet when the player leaves the map.
  useEffect(() => (inView ? closeHudSheet : undefined), [inView]);
  return null;
});

const styles = StyleSheet.create({
  hud: {
    ...StyleSheet.absoluteFill,
    ...mapOverlayFabStyles.aboveMapLayers,
    pointerEvents: 'box-none',
  },
});
