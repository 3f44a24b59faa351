import { useIsFocused } from 'expo-router';
import { memo, type Ref, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import type { LatLng } from '@/contract/calls';
import { soundUiTick } from '@/foundation/sounds';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { mapHudLayout } from '@/tokens/dock';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { HudChips } from './HudChips';
import { closeHudSheet } from './hudSheetStore';
import { MapChargeBlock } from './MapChargeBlock';
import { MapKitSlot } from './MapKitSlot';
import { MapLevelPlate } from './MapLevelPlate';
import { MapNewbieWeek } from './MapNewbieWeek';
import { MapWalkTaskSlot } from './MapWalkTaskSlot';
import { type WeatherChipHandle, WeatherPlate } from './MapWeatherChip';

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
  const { row1Top, row2Top, belowRow2 } = mapHudLayout(useSafeAreaInsets().top);
  const view = useMapSlotView();
  return (
    <View style={styles.hud}>
      <ErrorBoundaryPerChild>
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
      </ErrorBoundaryPerChild>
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

/** Content of the wide plate: the starter kit, the offer for a guest after it, or the walk task. */
type MapSlotView = 'kit' | 'guest' | 'task';

function useMapSlotView(): MapSlotView {
  const hasKit = useFrozenDuringScan(useStarterKitStore(({ kit }) => kit?.status === 'open'));
  const walled = useGuestWallKnown();
  if (hasKit) return 'kit';
  return walled ? 'guest' : 'task';
}

/** Plays one sound when the map shows a completed goal, a higher scan charge, or both. */
function useProgressTick(): void {
  const focused = useIsFocused();
  const charge = useShownScanCharge();
  const lit = useFrozenDuringScan(charge.status === 'on' ? charge.lit : null);
  const done = useFrozenDuringScan(useStarterKitStore(({ kit }) => kit?.done ?? null));
  const last = useRef({ lit, done });
  useEffect(() => {
    const before = last.current;
    last.current = { lit, done };
    const hasGrown = (now: number | null, then: number | null) =>
      now !== null && then !== null && now > then;
    if (focused && (hasGrown(lit, before.lit) || hasGrown(done, before.done))) soundUiTick();
  }, [lit, done, focused]);
}

const styles = StyleSheet.create({
  hud: {
    ...StyleSheet.absoluteFill,
    ...mapOverlayFabStyles.aboveMapLayers,
    pointerEvents: 'box-none',
  },
});
