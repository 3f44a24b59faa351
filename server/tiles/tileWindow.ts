/*
 * Splits a tile into windows, one for each sheet it touches, and gathers map features into layers.
 * windowsOf lists the quarters to look at and supplies onTile, which takes a spot in metres on
 * that sheet to tile units. The add functions take such points, clip lines and polygons, and
 * append to the layers object in place.
 */
import type { LocalizedText } from '../../src/contract/pouch.ts';
import { sheetOf, toPlan, toPosition } from '../world/plan.ts';
import { lastRow, quarterSizeM, quartersAstray, type Spot } from '../world/town/quarter.ts';
import { clipLine, clipRing } from './clip.ts';
import { boundsOf, type TileId, toTile } from './tileFrame.ts';
import { type Feature, type TilePoint, tileExtent } from './vectorTile.ts';

export type Layers = Record<string, Feature[]>;
export type Names = (pair: LocalizedText) => Record<string, string>;

/** The part of a sheet that a tile covers, in whole quarters. */
export type Window = {
  tile: TileId;
  sheet: number;
  columns: readonly number[];
  rows: readonly number[];
  onTile(spot: Spot): TilePoint;
};

/**
 * Both ends are included: 2 to 4 gives [2, 3, 4]. An end below the start gives an empty list.
 */
export const range = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, i) => from + i);
/**
 * Quarters added on each side, since shapes from quarters outside the tile can reach into it.
 */
const margin = 1 + quartersAstray;

export function windowsOf(tile: TileId): Window[] {
  const { south, west, north, east } = boundsOf(tile);
  return range(sheetOf(south), sheetOf(north)).map((sheet) => {
    const [from, to] = [
      toPlan({ lat: south, lng: west }, sheet),
      toPlan({ lat: north, lng: east }, sheet),
    ];
    const quarterOf = (metres: number) => Math.floor(metres / quarterSizeM);
    // Rows stop at 0 and lastRow, while columns have no limit here.
    return {
      tile,
      sheet,
      columns: range(quarterOf(from.x) - margin, quarterOf(to.x) + margin),
      rows: range(
        Math.max(0, quarterOf(from.y) - margin),
        Math.min(lastRow, quarterOf(to.y) + margin),
      ),
      onTile: ([x, y]) => toTile(tile, toPosition({ sheet, x, y })),
    };
  });
}

function add(layers: Layers, layer: string, feature: Feature): void {
  layers[layer] ??= [];
  layers[layer].push(feature);
}

type Adds<Shape> = (layers: Layers, layer: string, shape: Shape, tags: Feature['tags']) => void;

export const addLine: Adds<readonly TilePoint[]> = (layers, layer, points, tags) => {
  const parts = clipLine(points);
  if (parts.length > 0) add(layers, layer, { type: 'line', parts, tags });
};

export const addPolygon: Adds<readonly TilePoint[]> = (layers, layer, points, tags) =>
  add(layers, layer, { type: 'polygon', parts: [clipRing(points)], tags });

/**
 * Adds a label only if its point is inside the tile. Otherwise neighbouring tiles would repeat it.
 */
export const addName: Adds<TilePoint> = (layers, layer, at, tags) => {
  // A point at exactly tileExtent belongs to the next tile, where it is at 0.
  const isHere = at.every((value) => value >= 0 && value < tileExtent);
  if (isHere) add(layers, layer, { type: 'point', parts: [[at]], tags });
};
