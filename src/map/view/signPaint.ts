import type { MapFilter, MapLayerProps } from '@/platform/map/mapTypes';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../explore/pointSign';
import { isOne, isText, numberProperty, textProperty } from './featureValues';
import { TIDE_IMAGE } from './mapImageNames';

// The parts that signs have in common. Opacities and radii can be expressions.

type CircleLayer = Extract<MapLayerProps, { type: 'circle' }>;
type SymbolLayer = Extract<MapLayerProps, { type: 'symbol' }>;
type CirclePaint = NonNullable<CircleLayer['paint']>;
type SymbolLayout = NonNullable<SymbolLayer['layout']>;
type Offset = readonly [x: number, y: number];

/** A layer of a sign. Its id is that of the source, followed by the suffix. */
export type SignLayer = { suffix: string } & (
  | Pick<CircleLayer, 'type' | 'filter' | 'paint'>
  | Pick<SymbolLayer, 'type' | 'filter' | 'paint' | 'layout'>
);

const { revival, tide, shadow } = MAP_READOUT;

/** Signs stay upright and keep their size when the map is tilted. */
const flat = {
  'circle-pitch-alignment': 'viewport',
  'circle-pitch-scale': 'viewport',
} satisfies CirclePaint;

export const circlePaint = (paint: CirclePaint): CirclePaint => ({ ...flat, ...paint });

/** A circle beside the sign's centre, in screen pixels regardless of the map's rotation. */
const circleAt = ([x, y]: Offset, radius: number, opacity: number, paint: CirclePaint) =>
  circlePaint({
    'circle-radius': radius,
    'circle-opacity': opacity,
    'circle-translate': [x, y],
    'circle-translate-anchor': 'viewport',
    ...paint,
  });

export const shadowPaint = (radius: number, opacity = 1) =>
  circleAt(shadow.translate, radius, opacity, {
    'circle-color': shadow.color,
    'circle-blur': shadow.blur,
  });

export const discPaint = (opacity = 1) =>
  circlePaint({
    'circle-radius': numberProperty('discR'),
    'circle-color': textProperty('discInk'),
    'circle-opacity': opacity,
    'circle-stroke-width': numberProperty('strokeW'),
    'circle-stroke-color': textProperty('strokeInk'),
    'circle-stroke-opacity': opacity,
  });

/** An icon that is always drawn upright and never hides other signs. */
const iconLayout = (image: SymbolLayout['icon-image']): SymbolLayout => ({
  'icon-image': image,
  'icon-allow-overlap': true,
  'icon-ignore-placement': true,
  'icon-pitch-alignment': 'viewport',
  'icon-rotation-alignment': 'viewport',
});

/** The icon on a sign's disc. Its padding keeps street names off the whole disc. */
export const discIconLayout = (discEdge: number, glyphSize: number): SymbolLayout => ({
  ...iconLayout(textProperty('glyph')),
  'icon-ignore-placement': false,
  // An array, because MapLibre Native crashes on a plain number.
  'icon-padding': [discEdge - glyphSize / 2],
});

/** The disc of a badge beside a sign. */
export const badgeDisc = (at: Offset, radius: number, opacity = 1, color = colors.mapMarkerHalo) =>
  circleAt(at, radius, opacity, { 'circle-color': color });

export const badgeIcon = ([x, y]: Offset, image: string, opacity = 1) =>
  ({
    layout: iconLayout(image),
    paint: {
      'icon-opacity': opacity,
      'icon-translate': [x, y],
      'icon-translate-anchor': 'viewport',
    },
  }) satisfies Pick<SymbolLayer, 'layout' | 'paint'>;

/** Reasons why a read point has new content. Unknown reasons are shown as "alive". */
const knownReasons = ['rain', 'frost', 'walk'];
const revivedBy = (reasons: string[]) =>
  ['in', ['get', 'revival'], ['literal', reasons]] as unknown as MapFilter;
const revivalImage = ['concat', 'revival-', ['get', 'revival']] as unknown as string;

/**
 * The badges of any sign, lowest first: why its point has revived, and that it is by the sea.
 * `signWith` adds the conditions for the sign itself.
 */
export const signBadges = (
  at: { revival: Offset; tide: Offset },
  opacity?: number,
  signWith = (condition: MapFilter) => condition,
): SignLayer[] => [
  {
    suffix: 'revival-scrim',
    type: 'circle',
    filter: signWith(revivedBy([...knownReasons, 'alive'])),
    paint: badgeDisc(at.revival, revival.scrimR, opacity),
  },
  {
    suffix: 'revival-dot',
    type: 'circle',
    filter: signWith(isText('revival', 'alive')),
    paint: badgeDisc(at.revival, revival.dotR, opacity, colors.mapOpenInk),
  },
  {
    suffix: 'revival-glyph',
    type: 'symbol',
    filter: signWith(revivedBy(knownReasons)),
    ...badgeIcon(at.revival, revivalImage, opacity),
  },
  {
    suffix: 'tide-scrim',
    type: 'circle',
    filter: signWith(isOne('tidal')),
    paint: badgeDisc(at.tide, tide.scrimR, opacity),
  },
  {
    suffix: 'tide-glyph',
    type: 'symbol',
    filter: signWith(isOne('tidal')),
    ...badgeIcon(at.tide, TIDE_IMAGE, opacity),
  },
];
