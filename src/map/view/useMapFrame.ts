import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mapDockLayout, mapHudLayout } from '@/foundation/tokens/dock';
import { mapPoint, screenGutter } from '@/foundation/tokens/layout';
import type { MapPadding } from '@/platform/map/mapTypes';
import {
  approxFixCameraSpanM,
  FOLLOW_SPAN_M,
  type LatLng,
  zoomForScreenSpan,
} from '../explore/geo';

const side = screenGutter + mapPoint.glow;

/**
 * The part of the map that the HUD and the dock, or a sheet over it, leave free, and the zoom that suits
 * the player's position.
 */
export function useMapFrame(coords: LatLng, approxFixRadiusM: number | null, sheetHeight: number) {
  const insets = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const topInset = mapHudLayout(insets.top).cameraTop;
  const bottomInset = Math.max(mapDockLayout(insets.bottom).cameraBottom, sheetHeight);
  const spanM =
    approxFixRadiusM === null ? FOLLOW_SPAN_M.target : approxFixCameraSpanM(approxFixRadiusM);
  /** Keeps a sign and its glow inside. */
  const padding = useMemo<MapPadding>(
    () => ({
      top: topInset + mapPoint.glow,
      right: side,
      bottom: bottomInset + mapPoint.glow,
      left: side,
    }),
    [topInset, bottomInset],
  );
  const followZoom = zoomForScreenSpan(coords.lat, width, spanM);
  return { topInset, bottomInset, padding, windowWidth: width, followZoom };
}
