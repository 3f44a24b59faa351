import type { MapLayerProps } from '@/platform/map/mapTypes';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../explore/pointSign';
import { areaOutwardOffset } from './areaSigns';
import { isOne, isText, numberProperty, textProperty } from './featureValues';

type FillPaint = Extract<MapLayerProps, { type: 'fill' }>['paint'];

/** The light that the player's scans and terrain searches cast on the ground. */
export const sweepFill: FillPaint = {
  'fill-color': 'rgba(110, 195, 255, 0.42)',
  'fill-outline-color': 'rgba(200, 235, 255, 0.5)',
  'fill-opacity': numberProperty('opacity'),
};

const { area } = MAP_READOUT;
const lineJoin = { 'line-cap': 'butt', 'line-join': 'round' } as const;
const isRing = isText('kind', 'ring');
const isLocalityRing = ['all', isRing, isOne('locality')];
const outward = areaOutwardOffset(area.secondRingOffset);

const areaLine = (suffix: string, filter: unknown, paint: object) =>
  ({ id: `yoth-map-areas-${suffix}`, type: 'line', filter, layout: lineJoin, paint }) as const;

/**
 * The layers of a field, lowest first. The nearly transparent fill receives the presses inside the
 * field.
 */
export const areaLayers = [
  {
    id: 'yoth-map-areas-tap',
    type: 'fill',
    filter: isText('kind', 'fill'),
    paint: { 'fill-color': textProperty('ink'), 'fill-opacity': area.tapFillOpacity },
  },
  areaLine('band', isRing, {
    'line-color': colors.mapMarkerHalo,
    'line-width': ['case', isOne('sel'), area.band.widthSelected, area.band.width],
  }),
  areaLine('band-second', isLocalityRing, {
    'line-color': colors.mapMarkerHalo,
    'line-width': area.bandSecond.width,
    'line-offset': outward,
  }),
  areaLine('aperture', isRing, { 'line-color': textProperty('ink'), 'line-width': area.ringWidth }),
  areaLine('second-ring', isLocalityRing, {
    'line-color': textProperty('ink'),
    'line-width': area.secondRing.width,
    'line-opacity': area.secondRing.opacity,
    'line-offset': outward,
  }),
] as MapLayerProps[];

export const areaBreathLayer = {
  id: 'yoth-map-areas-breath-layer',
  type: 'line',
  layout: lineJoin,
  paint: {
    'line-color': textProperty('ink'),
    'line-width': area.breathWidth,
    'line-blur': area.breathBlur,
    'line-offset': numberProperty('off'),
    'line-opacity': numberProperty('op'),
  },
} as MapLayerProps;
