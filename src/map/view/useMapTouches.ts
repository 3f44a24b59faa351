import { type RefObject, useCallback } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useMapDeadPanDiag } from '@/foundation/touchDiag';
import type { MapHandle } from '@/platform/map/mapTypes';

type Input = {
  map: RefObject<MapHandle | null>;
  /** Counts the changes of the view. */
  regionEvents: RefObject<number>;
  onTouch: () => void;
};

/** Handlers for the view around the map, called however the map itself takes the touch. */
export function useMapTouches({ map, regionEvents, onTouch }: Input) {
  const getView = useCallback(async () => map.current?.getView(), [map]);
  const diag = useMapDeadPanDiag(regionEvents, getView);
  return {
    ...diag,
    onTouchStart: (event: GestureResponderEvent) => {
      diag.onTouchStart(event);
      onTouch();
    },
    // A mouse does not touch.
    onPointerDown: onTouch,
  };
}
