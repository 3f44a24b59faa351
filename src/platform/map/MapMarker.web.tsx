import { useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { useMapStage } from './mapStage.web';
import type { MapMarkerProps } from './mapTypes';

/** An ordinary view that stays on its place of the map. */
export function MapMarker({ place, pressThrough, children }: MapMarkerProps) {
  const { map } = useMapStage();
  const [element] = useState(() => {
    const made = document.createElement('div');
    made.className = pressThrough ? 'map-marker' : 'map-marker map-marker-pressed';
    return made;
  });
  useLayoutEffect(() => {
    map.getCanvasContainer().append(element);
    return () => element.remove();
  }, [map, element]);

  const [lng, lat] = place;
  useLayoutEffect(() => {
    const put = () => {
      const { x, y } = map.project([lng, lat]);
      element.style.transform = `translate(${x}px, ${y}px) translate(-50%, -50%)`;
    };
    put();
    map.on('move', put);
    map.on('resize', put);
    return () => {
      map.off('move', put);
      map.off('resize', put);
    };
  }, [map, element, lng, lat]);

  return createPortal(children, element);
}
