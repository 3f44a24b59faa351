import type { Feature } from 'geojson';
import { createContext } from 'react';
import { lngBeside } from '../location/metresBetween';
import type { MapLngLat } from './mapTypes';

type Press = { hitbox: number; layers: string[]; onPress: (feature: Feature) => void };

export type MapPresses = Map<string, Press>;
export const MapPressesContext = createContext<MapPresses>(new Map());

/** In degrees of latitude. Areas count as further away than any sign. */
export function distanceFrom([lng, lat]: MapLngLat, { geometry }: Feature): number {
  if (geometry.type !== 'Point') return Number.MAX_VALUE;
  const [east = 0, north = 0] = geometry.coordinates;
  return Math.hypot((lngBeside(east, lng) - lng) * Math.cos((lat * Math.PI) / 180), north - lat);
}
