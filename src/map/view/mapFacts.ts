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
  listeners: Set<() => void>;
};

export function createMapFacts(player: LatLng, region: Region, zoom: number): MapViewport {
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
    listeners: new Set(),
  };
}

export function tellListeners({ listeners }: MapViewport): void {
  for (const listener of [...listeners]) listener();
}
