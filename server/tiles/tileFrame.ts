/*
 * Converts between positions and Web Mercator tiles, where zoom z splits the world into 2 ** z
 * columns from 180° west and as many rows from the north down.
 */
import { type Position, radians } from '../world/position.ts';
import { type TilePoint, tileExtent } from './vectorTile.ts';

export type TileId = { z: number; x: number; y: number };

const mercatorY = (lat: number) => Math.asinh(Math.tan(radians(lat)));
/**
 * A share of 0 gives about 85.05° north, 0.5 the equator and 1 about 85.05° south.
 */
const latitudeOf = (share: number) =>
  (Math.atan(Math.sinh(Math.PI * (1 - 2 * share))) * 180) / Math.PI;

/** Converts a position to tile coordinates. */
export function toTile({ z, x, y }: TileId, { lat, lng }: Position): TilePoint {
  const size = 2 ** z;
  return [
    (((lng + 180) / 360) * size - x) * tileExtent,
    (((1 - mercatorY(lat) / Math.PI) / 2) * size - y) * tileExtent,
  ];
}

export type Bounds = { south: number; west: number; north: number; east: number };

export function boundsOf({ z, x, y }: TileId): Bounds {
  const size = 2 ** z;
  return {
    west: (x / size) * 360 - 180,
    east: ((x + 1) / size) * 360 - 180,
    north: latitudeOf(y / size),
    south: latitudeOf((y + 1) / size),
  };
}
