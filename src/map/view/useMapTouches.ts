import { type RefObject, useCallback } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useMapDeadPanDiag } from '@/foundation/touchDiag';
import type { MapHandle } from '@/platform/map/mapTypes';

/**
 * Touch handlers for the view around the map. They are called even if the map handles the touch
 * itself.
 */
export function useMapTouches(
  map: RefObject<MapHandle | null>,
  regionEvents: RefObject<number>,
  onTouch: () => void,
) {
  const getView = useCallback(async () => map.current?.getView(), [map]);
  const diag = useMapDeadPanDiag(regionEvents, getView);
  return {
    ...diag,
    onTouchStart: (event: GestureResponderEvent) => {
      diag.onTouchStart(event);
      onTouch();
    },
    // A mouse sends no touch events.
    onPointerDown: onTouch,
  };
}
