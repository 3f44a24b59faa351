import type { LayerSpecification } from 'maplibre-gl';
import { memo, useLayoutEffect, useRef } from 'react';
import { type MapStage, useMapContext } from './mapStage.web';
import type { MapLayerProps } from './mapTypes';

type Values = Record<string, unknown>;

/**
 * Names of the properties that differ between two style objects. Removed ones count as undefined.
 */
function changed(before: Values = {}, after: Values = {}): string[] {
  if (before === after) return [];
  const names = new Set([...Object.keys(before), ...Object.keys(after)]);
  return [...names].filter((name) => {
    const [old, next] = [before[name], after[name]];
    return old !== next && JSON.stringify(old) !== JSON.stringify(next);
  });
}

function update({ map }: MapStage, before: MapLayerProps, after: MapLayerProps): void {
  const { id } = after;
  const [paint, layout] = [after.paint as Values, after.layout as Values];
  for (const name of changed(before.paint as Values, paint)) {
    map.setPaintProperty(id, name as never, paint?.[name] as never);
  }
  for (const name of changed(before.layout as Values, layout)) {
    map.setLayoutProperty(id, name as never, layout?.[name] as never);
  }
  if (changed({ filter: before.filter }, { filter: after.filter }).length > 0) {
    map.setFilter(id, after.filter);
  }
  if (before.minzoom !== after.minzoom || before.maxzoom !== after.maxzoom) {
    map.setLayerZoomRange(id, after.minzoom ?? 0, after.maxzoom ?? 24);
  }
}

export const MapLayer = memo(function MapLayer(props: MapLayerProps & { source: string }) {
  const stage = useMapContext();
  const shown = useRef(props);
  const { id } = props;

  useLayoutEffect(() => {
    stage.addLayer(shown.current as LayerSpecification & { source: string });
    return () => stage.removeLayer(id);
  }, [stage, id]);

  useLayoutEffect(() => {
    update(stage, shown.current, props);
    shown.current = props;
  });
  return null;
});
