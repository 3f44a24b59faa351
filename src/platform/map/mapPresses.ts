import type { Feature } from 'geojson';
import { createContext, useContext, useEffect } from 'react';
import { lngBeside } from '../location/metresBetween';
import type { MapLngLat, MapSourceProps } from './mapTypes';

type Press = { hitbox: number; layers: string[]; onPress: (feature: Feature) => void };

/** The sources whose features can be pressed, by their ids. */
export type MapPresses = Map<string, Press>;
export const MapPressesContext = createContext<MapPresses>(new Map());

export function useMapPresses({ id, hitbox = 0, onPress, layers }: MapSourceProps): void {
  const presses = useContext(MapPressesContext);
  useEffect(() => {
    if (!onPress) return;
    presses.set(id, { hitbox, layers: layers.map((layer) => layer.id), onPress });
    return () => void presses.delete(id);
  }, [presses, id, hitbox, onPress, layers]);
}

/** In degrees of latitude. Areas count as further away than any sign. */
function distanceFrom([lng, lat]: MapLngLat, { geometry }: Feature): number {
  if (geometry.type !== 'Point') return Number.MAX_VALUE;
  const [east = 0, north = 0] = geometry.coordinates;
  return Math.hypot((lngBeside(east, lng) - lng) * Math.cos((lat * Math.PI) / 180), north - lat);
}

type Pixel = [x: number, y: number];
type FeaturesIn = (box: [Pixel, Pixel], layers: string[]) => Promise<Feature[] | null>;

/** Presses the sign nearest to the finger, or an area if there is no sign. */
export async function pressNearest(
  presses: MapPresses,
  lngLat: MapLngLat,
  [x, y]: Pixel,
  featuresIn: FeaturesIn,
): Promise<void> {
  const found = await Promise.all(
    Array.from(presses.values(), async ({ hitbox, layers, onPress }) => {
      const box: [Pixel, Pixel] = [
        [x - hitbox, y - hitbox],
        [x + hitbox, y + hitbox],
      ];
      const features = (await featuresIn(box, layers)) ?? [];
      return features.map((feature) => ({
        distance: distanceFrom(lngLat, feature),
        press: () => onPress(feature),
      }));
    }),
  );
  const [nearest] = found.flat().sort((a, b) => a.distance - b.distance);
  nearest?.press();
}
