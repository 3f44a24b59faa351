import type { Lang } from '../http/endpoint.ts';
import { cities } from './cities.ts';
import { clipLine, clipRing } from './clip.ts';
// Natural Earth 1:110m, public domain. Coordinates are in hundredths of a degree.
import earth from './earth.json' with { type: 'json' };
import { roughened } from './rough.ts';
import { type TileId, toTile } from './tileFrame.ts';
import { addName, type Layers } from './tileWindow.ts';
import { type Feature, type TilePoint, tileExtent } from './vectorTile.ts';

/** The limit of the Mercator projection. */
const lastLatitude = 85.05;
const citiesFromZoom = 4;
/** Minimum size of a country for its name to be shown. */
const smallestNamed = (z: number) => 900 / 4 ** z;

function place(tile: TileId, numbers: readonly number[]): TilePoint[] {
  return Array.from({ length: numbers.length / 2 }, (_, i) => {
    const lat = numbers[i * 2 + 1]! / 100;
    return toTile(tile, {
      lng: numbers[i * 2]! / 100,
      lat: Math.max(-lastLatitude, Math.min(lastLatitude, lat)),
    });
  });
}

/** The map layers of the continents, for low zoom levels. */
export function earthLayers(tile: TileId, lang: Lang): Layers {
  const [low, high] = [-160, tileExtent + 160];
  const frame: TilePoint[] = [
    [low, low],
    [high, low],
    [high, high],
    [low, high],
  ];
  const land = earth.land
    .map((ring, i) => clipRing(roughened(place(tile, ring), `land${i}`)))
    .filter((ring) => ring.length > 2);
  const borders = earth.borders.flatMap((border, i) =>
    clipLine(roughened(place(tile, border), `border${i}`)),
  );
  const lakes = earth.lakes
    .map((ring) => clipRing(place(tile, ring)))
    .filter((ring) => ring.length > 2);
  const layers: Layers = {
    water: [
      { type: 'polygon', parts: [frame, ...land], tags: { class: 'ocean' } },
      ...lakes.map(
        (ring): Feature => ({ type: 'polygon', parts: [ring], tags: { class: 'lake' } }),
      ),
    ],
    boundary: borders.map((part) => ({
      type: 'line',
      parts: [part],
      tags: { admin_level: 2, maritime: 0 },
    })),
  };
  const names = new Intl.DisplayNames(lang, { type: 'region' });
  for (const { code, lng, lat, size } of earth.countries) {
    if (size <= smallestNamed(tile.z)) continue;
    const name = names.of(code) ?? code;
    addName(layers, 'place', place(tile, [lng, lat])[0]!, { class: 'country', name });
  }
  for (const city of tile.z < citiesFromZoom ? [] : cities) {
    addName(layers, 'place', toTile(tile, city), { class: 'city', name: city.name[lang] });
  }
  return layers;
}
