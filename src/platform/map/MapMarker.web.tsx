import type { MapMouseEvent } from 'maplibre-gl';
import { useEffect, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { projectOn, useMapContext } from './mapStage.web';
import type { MapMarkerProps } from './mapTypes';

export function MapMarker({ place, pressThrough, onPress, children }: MapMarkerProps) {
  const { map } = useMapContext();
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
      const { x, y } = projectOn(map, [lng, lat]);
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

  useEffect(() => {
    const press = ({ originalEvent }: MapMouseEvent) => {
      if (originalEvent.target === element) onPress?.();
    };
    map.on('click', press);
    return () => void map.off('click', press);
  }, [map, element, onPress]);

  return createPortal(children, element);
}
