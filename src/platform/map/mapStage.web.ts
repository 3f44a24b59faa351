import type { LayerSpecification, Map as LibraryMap } from 'maplibre-gl';
import { createContext, useContext } from 'react';
import { lngBeside } from '../location/metresBetween';
import type { MapDrawOrder, MapLngLat } from './mapTypes';

/** Shared by the parts of one map: MapLibre's map object, and the order of its layers. */
export type MapStage = {
  map: LibraryMap;
  addLayer(layer: LayerSpecification & { source: string }): void;
  removeLayer(id: string): void;
  removeSource(id: string): void;
};

export const MapStageContext = createContext<MapStage | null>(null);

export function useMapContext(): MapStage {
  const stage = useContext(MapStageContext);
  if (!stage) throw new Error('useMapContext must be used inside a MapCanvas');
  return stage;
}

/**
 * Without this, MapLibre would project a place across the 180th meridian to the other side of the
 * world.
 */
export const projectOn = (map: LibraryMap, [lng, lat]: MapLngLat) =>
  map.project([lngBeside(lng, map.getCenter().lng), lat]);

export function createMapStage(
  map: LibraryMap,
  drawOrder: MapDrawOrder,
  groundAnchor: string | undefined,
): MapStage {
  const ranks = new Map(drawOrder.map(({ source }, rank) => [source, rank]));
  const isGround = drawOrder.map(({ ground }) => ground === true && groundAnchor !== undefined);
  /** Layers of each source, lowest first. */
  const layers = drawOrder.map((): string[] => []);

  /**
   * The layer to insert before: the lowest one of the next higher source in the same group (ground
   * or not), else the anchor or undefined.
   */
  const layerAbove = (rank: number): string | undefined => {
    for (let next = rank + 1; next < layers.length; next += 1) {
      const lowest = layers[next]?.[0];
      if (lowest !== undefined && isGround[next] === isGround[rank]) return lowest;
    }
    return isGround[rank] ? groundAnchor : undefined;
  };
  const layersOf = (source: string): string[] => {
    const found = layers[ranks.get(source) ?? -1];
    if (!found) throw new Error(`The source "${source}" is missing in drawOrder`);
    return found;
  };

  return {
    map,
    addLayer: (layer) => {
      const own = layersOf(layer.source);
      const above = layerAbove(ranks.get(layer.source) ?? -1);
      // `map.addLayer` validates each layer against the whole style, which doubles the time to open
      // the map.
      map.style.addLayer(layer, above, { validate: __DEV__ });
      // `style.addLayer` triggers no repaint, but `moveLayer` does.
      map.moveLayer(layer.id, above);
      own.push(layer.id);
    },
    removeLayer: (id) => {
      for (const own of layers) if (own.includes(id)) own.splice(own.indexOf(id), 1);
      if (map.getLayer(id)) map.removeLayer(id);
    },
    removeSource: (id) => {
      for (const layer of layersOf(id).splice(0)) if (map.getLayer(layer)) map.removeLayer(layer);
      if (map.getSource(id)) map.removeSource(id);
    },
  };
}
