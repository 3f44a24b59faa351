import type { MapLayerProps } from '@/platform/map/mapTypes';

type CirclePaint = NonNullable<Extract<MapLayerProps, { type: 'circle' }>['paint']>;
type SymbolLayout = NonNullable<Extract<MapLayerProps, { type: 'symbol' }>['layout']>;
type SymbolPaint = NonNullable<Extract<MapLayerProps, { type: 'symbol' }>['paint']>;
export type Offset = readonly [x: number, y: number];

/** Signs stay upright and keep their size when the map is tilted. */
const flat = {
  'circle-pitch-alignment': 'viewport',
  'circle-pitch-scale': 'viewport',
} satisfies CirclePaint;

/** Offset in screen pixels, regardless of the map's rotation. */
export const circleAt = ([x, y]: Offset) =>
  ({ 'circle-translate': [x, y], 'circle-translate-anchor': 'viewport' }) satisfies CirclePaint;
export const iconAt = ([x, y]: Offset): SymbolPaint => ({
  'icon-translate': [x, y],
  'icon-translate-anchor': 'viewport',
});

export const circlePaint = (paint: CirclePaint): CirclePaint => ({ ...flat, ...paint });

/** An icon that is always drawn upright and never hides other signs. */
export const iconLayout = (image: SymbolLayout['icon-image']): SymbolLayout => ({
  'icon-image': image,
  'icon-allow-overlap': true,
  'icon-ignore-placement': true,
  'icon-pitch-alignment': 'viewport',
  'icon-rotation-alignment': 'viewport',
});

/** The icon on a sign's disc. Its padding keeps street names off the whole disc. */
export const discIconLayout = (
  image: SymbolLayout['icon-image'],
  discEdge: number,
  glyphSize: number,
): SymbolLayout => ({
  ...iconLayout(image),
  'icon-ignore-placement': false,
  // An array, because MapLibre Native crashes on a plain number.
  'icon-padding': [discEdge - glyphSize / 2],
});
