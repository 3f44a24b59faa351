import type { MapFilter, MapLayerProps } from '@/platform/map/mapTypes';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../explore/pointSign';
import {
  isOne,
  isRevived,
  isRevivedKnown,
  isRevivedUnknown,
  numberProperty,
  revivalImage,
  textProperty,
} from './featureValues';
import { FIRST_FLAG_GLYPH, TIDE_IMAGE } from './mapImageNames';
import {
  circleAt,
  circlePaint,
  discIconLayout,
  iconAt,
  iconLayout,
  type Offset,
} from './signPaint';

const { point, glow, shadow, locality, revival, tide, flag, reading, cluster, area } = MAP_READOUT;

const byStep = (...stops: number[]) => ['step', ['zoom'], ...stops] as unknown as number;
const whenSelected = (selected: number, otherwise: number) =>
  ['case', isOne('sel'), selected, otherwise] as unknown as number;

const isCluster: MapFilter = ['has', 'point_count'];
const isField = isOne('area');
const isSign: MapFilter = ['all', ['!', ['has', 'point_count']], ['!=', ['get', 'area'], 1]];
const signWith = (...conditions: MapFilter[]) => ['all', isSign, ...conditions] as MapFilter;
const isFieldDot = ['all', isField, isOne('stratum')] as MapFilter;

const shadowPaint = circlePaint({
  'circle-color': shadow.color,
  'circle-blur': shadow.blur,
  ...circleAt(shadow.translate),
});
const badgePaint = (radius: number, offset: Offset) =>
  circlePaint({
    'circle-radius': radius,
    'circle-color': colors.mapMarkerHalo,
    ...circleAt(offset),
  });

type SignLayer = { suffix: string; targetOnly?: true; fieldOnly?: true; isFlag?: true } & (
  | Pick<Extract<MapLayerProps, { type: 'circle' }>, 'type' | 'filter' | 'paint'>
  | Pick<Extract<MapLayerProps, { type: 'symbol' }>, 'type' | 'filter' | 'paint' | 'layout'>
);

/** The layers of a sign, lowest first. */
const stack: readonly SignLayer[] = [
  {
    suffix: 'shadow',
    type: 'circle',
    filter: signWith(isOne('shadow')),
    paint: { ...shadowPaint, 'circle-radius': numberProperty('outerR') },
  },
  {
    suffix: 'glow',
    targetOnly: true,
    type: 'circle',
    filter: isSign,
    paint: circlePaint({ 'circle-radius': glow.r, 'circle-color': glow.color }),
  },
  {
    suffix: 'locality-ring',
    type: 'circle',
    filter: signWith(isOne('locality')),
    paint: circlePaint({
      'circle-radius': locality.r,
      'circle-opacity': 0,
      'circle-stroke-width': locality.width,
      'circle-stroke-opacity': locality.opacity,
      'circle-stroke-color': textProperty('ink'),
    }),
  },
  {
    suffix: 'disk',
    type: 'circle',
    filter: isSign,
    paint: circlePaint({
      'circle-radius': numberProperty('discR'),
      'circle-color': textProperty('discInk'),
      'circle-stroke-width': numberProperty('strokeW'),
      'circle-stroke-color': textProperty('strokeInk'),
    }),
  },
  {
    suffix: 'glyph',
    type: 'symbol',
    filter: signWith(['!=', ['get', 'glyph'], '']),
    layout: discIconLayout(textProperty('glyph'), point.disc + point.edge, MAP_READOUT.glyph),
  },
  {
    suffix: 'area-reading-scrim',
    fieldOnly: true,
    type: 'circle',
    filter: isFieldDot,
    paint: circlePaint({
      'circle-radius': whenSelected(area.readingScrim.rSelected, area.readingScrim.r),
      'circle-color': colors.mapMarkerHalo,
    }),
  },
  {
    suffix: 'area-reading',
    fieldOnly: true,
    type: 'circle',
    filter: isFieldDot,
    paint: circlePaint({
      'circle-radius': whenSelected(reading.rSelected, reading.r),
      'circle-color': textProperty('ink'),
    }),
  },
  {
    suffix: 'revival-scrim',
    type: 'circle',
    filter: signWith(isRevived),
    paint: badgePaint(revival.scrimR, revival.offset),
  },
  {
    suffix: 'revival-dot',
    type: 'circle',
    filter: signWith(isRevivedUnknown),
    paint: { ...badgePaint(revival.dotR, revival.offset), 'circle-color': colors.mapOpenInk },
  },
  {
    suffix: 'revival-glyph',
    type: 'symbol',
    filter: signWith(isRevivedKnown),
    layout: iconLayout(revivalImage),
    paint: iconAt(revival.offset),
  },
  {
    suffix: 'tide-scrim',
    type: 'circle',
    filter: signWith(isOne('tidal')),
    paint: badgePaint(tide.scrimR, tide.offset),
  },
  {
    suffix: 'tide-glyph',
    type: 'symbol',
    filter: signWith(isOne('tidal')),
    layout: iconLayout(TIDE_IMAGE),
    paint: iconAt(tide.offset),
  },
  {
    suffix: 'flag-scrim',
    isFlag: true,
    type: 'circle',
    paint: badgePaint(flag.scrimR, flag.offset),
  },
  {
    suffix: 'flag-glyph',
    isFlag: true,
    type: 'symbol',
    layout: iconLayout(FIRST_FLAG_GLYPH),
    paint: iconAt(flag.offset),
  },
];

/** Selects signs with a first finder's flag, except the one whose flag is being animated. */
export function flagFilter(appearingId: string | null): MapFilter {
  const settled: MapFilter = ['!=', ['get', 'id'], appearingId ?? ''];
  return signWith(isOne('flag'), settled);
}

type SignStackOptions = { fieldZoom: number; glow?: boolean; flags: MapFilter };

/** The layers that draw the signs of a source, lowest first. */
export function pointSignLayers(
  source: string,
  { fieldZoom, glow: hasGlow = false, flags }: SignStackOptions,
): MapLayerProps[] {
  return stack
    .filter(({ targetOnly }) => hasGlow || !targetOnly)
    .map(({ suffix, targetOnly, fieldOnly, isFlag, ...layer }) => ({
      ...layer,
      id: `${source}-${suffix}`,
      ...(fieldOnly && { minzoom: fieldZoom }),
      ...(isFlag && { filter: flags }),
    }));
}

/** The soft disc that expands from an unread point. */
export const haloLayer: MapLayerProps = {
  id: 'yoth-map-points-wave-layer',
  type: 'circle',
  paint: circlePaint({
    'circle-radius': numberProperty('haloR'),
    'circle-opacity': numberProperty('haloOp'),
    'circle-color': textProperty('ink'),
    'circle-blur': MAP_READOUT.breath.blur,
  }),
};

const clusterRadius = (extra: number) => {
  const { base, z11, z14, z17 } = cluster.radiusSteps;
  return byStep(base + extra, 11, z11 + extra, 14, z14 + extra, 17, z17 + extra);
};

export const clusterLayers = (source: string): MapLayerProps[] => [
  {
    id: `${source}-clusters-shadow`,
    type: 'circle',
    filter: isCluster,
    paint: { ...shadowPaint, 'circle-radius': clusterRadius(cluster.strokeWidth) },
  },
  {
    id: `${source}-clusters`,
    type: 'circle',
    filter: isCluster,
    paint: circlePaint({
      'circle-radius': clusterRadius(0),
      'circle-color': colors.surfaceHigh,
      'circle-stroke-width': cluster.strokeWidth,
      'circle-stroke-color': colors.mapMarkerHalo,
    }),
  },
];

export const clusterCountLayer = (font: string[]): MapLayerProps => ({
  id: 'yoth-map-cluster-count',
  type: 'symbol',
  layout: {
    'text-field': ['to-string', ['get', 'point_count']] as unknown as string,
    'text-font': font,
    'text-size': cluster.textSize,
    'text-allow-overlap': true,
    'text-padding': cluster.radiusSteps.z14 - cluster.textSize / 2,
  },
  paint: { 'text-color': colors.text },
});
