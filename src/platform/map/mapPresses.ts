import type { Feature } from 'geojson';
import { createContext } from 'react';
import type { MapLngLat } from './mapTypes';

type Press = { hitbox: number; layers: string[]; onPress: (feature: Feature) => void };

/** Who takes presses on one map, by source. */
export type MapPresses = Map<string, Press>;
export const MapPressesContext = createContext<MapPresses>(new Map());

/** How far a feature lies from the finger; an area is further away than any sign. */
export function distanceFrom([lng, lat]: MapLngLat, { geometry }: Feature): number {
  if (geometry.type !== 'Point') return Number.MAX_VALUE;
  const [east = 0, north = 0] = geometry.coordinates;
  return Math.hypot((east - lng) * Math.cos((lat * Math.PI) / 180), north - lat);
}
