import type { LatLng, VisibleBounds } from '@/points/geo';
import { boundsFromRegionLike, type Region } from './viewGeometry';

/**
 * What is known of the view, read without drawing anything again: the map reports at every frame of a
 * gesture.
 */
export type MapFacts = {
  zoom: number;
  bearing: number;
  pitch: number;
  center: LatLng;
  /** Worked out when asked for: at most frames nobody does. */
  bounds: () => VisibleBounds;
  width: number;
  height: number;
  /** A gesture or an animation is under way; its last step will be told as well. */
  isMoving: boolean;
  /** Whether the bounds come from the map itself. */
  seen: boolean;
  /** Called at every change of the view. */
  listeners: Set<() => void>;
};

export function createMapFacts(player: LatLng, region: Region, zoom: number): MapFacts {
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

export function tellListeners({ listeners }: MapFacts): void {
  for (const listener of [...listeners]) listener();
}
