import { useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { useMapStage } from './mapStage.web';
import type { MapMarkerProps } from './mapTypes';

/** An ordinary view that stays on its place of the map. */
export function MapMarker({ place, anchor = 'center', children }: MapMarkerProps) {
  const { map } = useMapStage();
  const [element] = useState(() => {
    const made = document.createElement('div');
    made.className = 'map-marker';
    return made;
  });
  useLayoutEffect(() => {
    map.getCanvasContainer().append(element);
    return () => element.remove();
  }, [map, element]);

  const [lng, lat] = place;
  useLayoutEffect(() => {
    const lift = anchor === 'center' ? '-50%' : '-100%';
    const put = () => {
      const { x, y } = map.project([lng, lat]);
      element.style.transform = `translate(${x}px, ${y}px) translate(-50%, ${lift})`;
    };
    put();
    map.on('move', put);
    map.on('resize', put);
    return () => {
      map.off('move', put);
      map.off('resize', put);
    };
  }, [map, element, lng, lat, anchor]);

  return createPortal(children, element);
}
