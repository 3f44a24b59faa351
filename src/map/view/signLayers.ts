import type { MapFilter, MapLayerProps } from '@/platform/map/mapTypes';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../explore/pointSign';
import { isOne, numberProperty, textProperty } from './featureValues';
import { FIRST_FLAG_GLYPH } from './mapImageNames';
import {
  badgeDisc,
  badgeIcon,
  circlePaint,
  discIconLayout,
  discPaint,
  type SignLayer,
  shadowPaint,
  signBadges,
} from './signPaint';

const { point, glow, locality, revival, tide, flag, reading, cluster, area } = MAP_READOUT;

const byStep = (...stops: number[]) => ['step', ['zoom'], ...stops] as unknown as number;
const whenSelected = (selected: number, otherwise: number) =>
  ['case', isOne('sel'), selected, otherwise] as unknown as number;

const isCluster: MapFilter = ['has', 'point_count'];
const isField = isOne('area');
const isSign: MapFilter = ['all', ['!', ['has', 'point_count']], ['!=', ['get', 'area'], 1]];
const signWith = (...conditions: MapFilter[]) => ['all', isSign, ...conditions] as MapFilter;
const isFieldDot = ['all', isField, isOne('stratum')] as MapFilter;

type PointSignLayer = SignLayer & { targetOnly?: true; fieldOnly?: true; isFlag?: true };

/** The layers of a sign, lowest first. */
const stack: readonly PointSignLayer[] = [
  {
    suffix: 'shadow',
    type: 'circle',
    filter: signWith(isOne('shadow')),
    paint: shadowPaint(numberProperty('outerR')),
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
    paint: discPaint(),
  },
  {
    suffix: 'glyph',
    type: 'symbol',
    filter: signWith(['!=', ['get', 'glyph'], '']),
    layout: discIconLayout(point.disc + point.edge, MAP_READOUT.glyph),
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
  ...signBadges({ revival: revival.offset, tide: tide.offset }, undefined, signWith),
  {
    suffix: 'flag-scrim',
    isFlag: true,
    type: 'circle',
    paint: badgeDisc(flag.offset, flag.scrimR),
  },
  {
    suffix: 'flag-glyph',
    isFlag: true,
    type: 'symbol',
    ...badgeIcon(flag.offset, FIRST_FLAG_GLYPH),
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
export const haloLayers: MapLayerProps[] = [
  {
    id: 'yoth-map-points-wave-layer',
    type: 'circle',
    paint: circlePaint({
      'circle-radius': numberProperty('haloR'),
      'circle-opacity': numberProperty('haloOp'),
      'circle-color': textProperty('ink'),
      'circle-blur': MAP_READOUT.breath.blur,
    }),
  },
];

const clusterRadius = (extra: number) => {
  const { base, z11, z14, z17 } = cluster.radiusSteps;
  return byStep(base + extra, 11, z11 + extra, 14, z14 + extra, 17, z17 + extra);
};

export const clusterLayers = (source: string): MapLayerProps[] => [
  {
    id: `${source}-clusters-shadow`,
    type: 'circle',
    filter: isCluster,
    paint: shadowPaint(clusterRadius(cluster.strokeWidth)),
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

export const clusterCountLayers = (font: string[]): MapLayerProps[] => [
  {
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
  },
];
