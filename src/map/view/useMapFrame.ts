import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTipBottom } from '@/coach/useTipBottom';
import type { LatLng } from '@/contract/calls';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { MapPadding } from '@/platform/map/mapTypes';
import { approxFixCameraSpanM, FOLLOW_SPAN_M, zoomForScreenSpan } from '@/points/geo';
import { MAP_HINT_LINES, mapDockLayout, mapHudLayout } from '@/tokens/dock';
import { mapPoint, screenGutter } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';

const side = screenGutter + mapPoint.glow;

type Covered = {
  /** Height of a sheet over the map; 0 without one. */
  sheetHeight: number;
  /** A line of text is shown above the main button. */
  hasHint: boolean;
};

/**
 * The part of the map that the HUD, the dock and sheets do not cover, and the zoom for the player's
 * position.
 */
export function useMapFrame(
  coords: LatLng,
  approxFixRadiusM: number | null,
  { sheetHeight, hasHint }: Covered,
) {
  const insets = useSafeAreaInsets();
  const fontScale = useFontScale();
  const { width } = useWindowDimensions();
  const topInset = Math.max(mapHudLayout(insets.top).cameraTop, useTipBottom(insets.top));
  const dock = mapDockLayout(insets.bottom);
  const bottomInset = Math.max(dock.cameraBottom, sheetHeight);
  const hintTop = dock.hintBottom + MAP_HINT_LINES * lineHeight.subtitle * fontScale;
  const spanM =
    approxFixRadiusM === null ? FOLLOW_SPAN_M.target : approxFixCameraSpanM(approxFixRadiusM);
  const padding = useMemo<MapPadding>(
    () => ({
      top: topInset + mapPoint.glow,
      right: side,
      bottom: bottomInset + mapPoint.glow,
      left: side,
    }),
    [topInset, bottomInset],
  );
  const hintHeight = hasHint ? Math.max(0, hintTop - bottomInset) : 0;
  const followZoom = zoomForScreenSpan(coords.lat, width, spanM);
  return { topInset, bottomInset, padding, hintTop, hintHeight, windowWidth: width, followZoom };
}
