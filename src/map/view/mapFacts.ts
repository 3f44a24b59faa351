import type { LatLng } from '@/contract/calls';
import type { VisibleBounds } from '@/points/geo';
import { boundsFromRegionLike, type Region } from './viewGeometry';

/**
 * The current view of the map, readable without a re-render: the map reports a change in every
 * frame of a gesture.
 */
export type MapViewport = {
  zoom: number;
  bearing: number;
  pitch: number;
  center: LatLng;
  /** Computed on demand, because most frames do not need it. */
  bounds: () => VisibleBounds;
  width: number;
  height: number;
  /** A gesture or an animation is in progress. Its last frame is reported too. */
  isMoving: boolean;
  /** True once the map has reported its bounds. Before that they are estimated. */
  seen: boolean;
  /** Calls the listener whenever the map reports a change. Returns a function that ends this. */
  subscribe: (listener: () => void) => () => void;
  tell: () => void;
};

export function createMapFacts(player: LatLng, region: Region, zoom: number): MapViewport {
  const listeners = new Set<() => void>();
  return {
    zoom,
    bearing: 0,
    pitch: 0,
    center: player,
    bounds: () => boundsFromRegionLike(player, region),
    width: 0,
    height: 0,
    isMoving: false,
    seen: false,
    subscribe: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell: () => {
      for (const listener of [...listeners]) listener();
    },
  };
}
