import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTipBottom } from '@/coach/useTipBottom';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { MapPadding } from '@/platform/map/mapTypes';
import { approxFixCameraSpanM, FOLLOW_SPAN_M, zoomForScreenSpan } from '@/points/geo';
import { MAP_HINT_LINES, mapDockLayout, mapHudLayout } from '@/tokens/dock';
import { mapPoint, screenGutter } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import type { MapBodyProps } from './mapBodyProps';

const side = screenGutter + mapPoint.glow;

export type MapFrame = {
  /** Parts of the view that the HUD, the dock and sheets cover. */
  topInset: number;
  bottomInset: number;
  /** Keeps a sign and its glow clear of everything that covers the map. */
  padding: MapPadding;
  /** See `useHintTop`. */
  hintTop: number;
  /**
   * How far the hint above the main button extends into the uncovered part of the map. It must not
   * cover a target.
   */
  hintHeight: number;
  windowWidth: number;
  /** The zoom for the player's position. */
  followZoom: number;
};

/** Distance from the bottom of the screen to the upper edge of the main button's hint. */
export function useHintTop(): number {
  const { hintBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  return hintBottom + MAP_HINT_LINES * lineHeight.subtitle * useFontScale();
}

export function useMapFrame(props: MapBodyProps): MapFrame {
  const { coords, approxFixRadiusM, sheetHeight = 0, hasHint = false } = props;
  const insets = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const topInset = Math.max(mapHudLayout(insets.top).cameraTop, useTipBottom(insets.top));
  const dock = mapDockLayout(insets.bottom);
  const bottomInset = Math.max(dock.cameraBottom, sheetHeight);
  const hintTop = useHintTop();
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
