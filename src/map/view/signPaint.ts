import type { MapLayerProps } from '@/platform/map/mapTypes';

type CirclePaint = NonNullable<Extract<MapLayerProps, { type: 'circle' }>['paint']>;
type SymbolLayout = NonNullable<Extract<MapLayerProps, { type: 'symbol' }>['layout']>;
type SymbolPaint = NonNullable<Extract<MapLayerProps, { type: 'symbol' }>['paint']>;
export type Offset = readonly [x: number, y: number];

/** Signs stand upright and keep their size, however the map is tilted. */
const flat = {
  'circle-pitch-alignment': 'viewport',
  'circle-pitch-scale': 'viewport',
} satisfies CirclePaint;

/** Moved on the screen, whichever way the map is turned. */
export const circleAt = ([x, y]: Offset) =>
  ({ 'circle-translate': [x, y], 'circle-translate-anchor': 'viewport' }) satisfies CirclePaint;
export const iconAt = ([x, y]: Offset): SymbolPaint => ({
  'icon-translate': [x, y],
  'icon-translate-anchor': 'viewport',
});

export const circlePaint = (paint: CirclePaint): CirclePaint => ({ ...flat, ...paint });

/** An icon that is always drawn, upright, and pushes no other sign away. */
export const iconLayout = (image: SymbolLayout['icon-image']): SymbolLayout => ({
  'icon-image': image,
  'icon-allow-overlap': true,
  'icon-ignore-placement': true,
  'icon-pitch-alignment': 'viewport',
  'icon-rotation-alignment': 'viewport',
});

/** The icon of a sign's disc: the names of streets keep clear of the whole disc. */
export const discIconLayout = (
  image: SymbolLayout['icon-image'],
  discEdge: number,
  glyphSize: number,
): SymbolLayout => ({
  ...iconLayout(image),
  'icon-ignore-placement': false,
  // A list: the phone's map breaks on a bare number.
  'icon-padding': [discEdge - glyphSize / 2],
});
