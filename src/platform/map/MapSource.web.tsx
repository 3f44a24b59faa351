import type { FeatureCollection } from 'geojson';
import type { GeoJSONSource } from 'maplibre-gl';
import { useCallback, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { MapLayer } from './MapLayer';
import { useMapPresses } from './mapPresses';
import { useMapContext } from './mapStage.web';
import type { MapSourceHandle, MapSourceProps } from './mapTypes';
import { movingMaxZoom } from './movingSource';

export function MapSource(props: MapSourceProps) {
  const { ref, id, data, layers } = props;
  const stage = useMapContext();
  const first = useRef(props);
  const shown = useRef(data);
  const [added, setAdded] = useState(false);

  useLayoutEffect(() => {
    const { moving, buffer, tolerance } = first.current;
    stage.map.addSource(id, {
      type: 'geojson',
      data: shown.current,
      ...(buffer !== undefined && { buffer }),
      ...(tolerance !== undefined && { tolerance }),
      ...(moving && { maxzoom: movingMaxZoom }),
    });
    setAdded(true);
    return () => stage.removeSource(id);
  }, [id, stage]);

  const setData = useCallback(
    (next: FeatureCollection) => {
      if (next === shown.current) return;
      shown.current = next;
      stage.map.getSource<GeoJSONSource>(id)?.setData(next);
    },
    [id, stage],
  );
  useLayoutEffect(() => setData(data), [data, setData]);
  useImperativeHandle(ref, (): MapSourceHandle => ({ setData }), [setData]);

  useMapPresses(props);

  return added && layers.map((layer) => <MapLayer key={layer.id} {...layer} source={id} />);
}
