import type { MapFilter, MapLayerProps } from '@/platform/map/mapTypes';
import { mapPoint } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../../explore/pointSign';
import {
  isOne,
  isRevived,
  isRevivedKnown,
  isRevivedUnknown,
  numberProperty,
  revivalImage,
  textProperty,
} from '../featureValues';
import { SIGNAL_GIFT_GLYPH, TIDE_IMAGE } from '../mapImageNames';
import { circleAt, circlePaint, discIconLayout, iconAt, iconLayout } from '../signPaint';
import { SIGNAL_BADGE_OFFSET, SIGNAL_GLOW_R } from './signalSign';

const { shadow, glow, revival, tide, point } = MAP_READOUT;
const { disc, glyph, pulse, gift } = mapPoint.signal;

const corner = {
  upperRight: [SIGNAL_BADGE_OFFSET, -SIGNAL_BADGE_OFFSET],
  upperLeft: [-SIGNAL_BADGE_OFFSET, -SIGNAL_BADGE_OFFSET],
  lowerLeft: [-SIGNAL_BADGE_OFFSET, SIGNAL_BADGE_OFFSET],
} as const;
type Corner = (typeof corner)[keyof typeof corner];

const badge = (radius: number, color: string, at: Corner) =>
  circlePaint({
    'circle-radius': radius,
    'circle-color': color,
    'circle-opacity': numberProperty('glyphOp'),
    ...circleAt(at),
  });
const badgeGlyph = (at: Corner) => ({ 'icon-opacity': numberProperty('glyphOp'), ...iconAt(at) });

export const signalRingLayer: MapLayerProps = {
  id: 'yoth-map-signal-pulse',
  type: 'circle',
  paint: circlePaint({
    'circle-radius': numberProperty('r'),
    'circle-opacity': 0,
    'circle-stroke-color': textProperty('ink'),
    'circle-stroke-width': pulse.width,
    'circle-stroke-opacity': numberProperty('op'),
  }),
};

const shadowPaint = circlePaint({
  'circle-radius': numberProperty('outerR'),
  'circle-color': shadow.color,
  'circle-blur': shadow.blur,
  'circle-opacity': numberProperty('discOp'),
  ...circleAt(shadow.translate),
});
const diskPaint = circlePaint({
  'circle-radius': numberProperty('discR'),
  'circle-color': textProperty('discInk'),
  'circle-opacity': numberProperty('discOp'),
  'circle-stroke-width': numberProperty('strokeW'),
  'circle-stroke-color': textProperty('strokeInk'),
  'circle-stroke-opacity': numberProperty('discOp'),
});
const isBehind = isOne('behind');
const isInFront = ['!', isBehind] as MapFilter;

/**
 * The layers of a strong signal's sign, lowest first. MapLibre draws each layer tile by tile, so
 * signs behind others need layers of their own to stay there.
 */
export const signalLayers: readonly MapLayerProps[] = [
  { id: 'yoth-map-signal-behind-shadow', type: 'circle', filter: isBehind, paint: shadowPaint },
  { id: 'yoth-map-signal-behind-disk', type: 'circle', filter: isBehind, paint: diskPaint },
  { id: 'yoth-map-signal-shadow', type: 'circle', filter: isInFront, paint: shadowPaint },
  {
    id: 'yoth-map-signal-glow',
    type: 'circle',
    filter: isOne('sel'),
    paint: circlePaint({
      'circle-radius': SIGNAL_GLOW_R,
      'circle-color': glow.color,
      'circle-opacity': numberProperty('discOp'),
    }),
  },
  { id: 'yoth-map-signal-disk', type: 'circle', filter: isInFront, paint: diskPaint },
  {
    id: 'yoth-map-signal-glyph',
    type: 'symbol',
    layout: discIconLayout(textProperty('glyph'), disc + point.edge, glyph),
    paint: { 'icon-opacity': numberProperty('glyphOp') },
  },
  {
    id: 'yoth-map-signal-gift-disc',
    type: 'circle',
    filter: isOne('gift'),
    paint: {
      ...badge(gift.r, colors.text, corner.lowerLeft),
      'circle-stroke-width': point.edge,
      'circle-stroke-color': colors.mapMarkerHalo,
      'circle-stroke-opacity': numberProperty('glyphOp'),
    },
  },
  {
    id: 'yoth-map-signal-gift-glyph',
    type: 'symbol',
    filter: isOne('gift'),
    layout: iconLayout(SIGNAL_GIFT_GLYPH),
    paint: badgeGlyph(corner.lowerLeft),
  },
  {
    id: 'yoth-map-signal-revival-scrim',
    type: 'circle',
    filter: isRevived,
    paint: badge(revival.scrimR, colors.mapMarkerHalo, corner.upperRight),
  },
  {
    id: 'yoth-map-signal-revival-dot',
    type: 'circle',
    filter: isRevivedUnknown,
    paint: badge(revival.dotR, colors.mapOpenInk, corner.upperRight),
  },
  {
    id: 'yoth-map-signal-revival-glyph',
    type: 'symbol',
    filter: isRevivedKnown,
    layout: iconLayout(revivalImage),
    paint: badgeGlyph(corner.upperRight),
  },
  {
    id: 'yoth-map-signal-tide-scrim',
    type: 'circle',
    filter: isOne('tidal'),
    paint: badge(tide.scrimR, colors.mapMarkerHalo, corner.upperLeft),
  },
  {
    id: 'yoth-map-signal-tide-glyph',
    type: 'symbol',
    filter: isOne('tidal'),
    layout: iconLayout(TIDE_IMAGE),
    paint: badgeGlyph(corner.upperLeft),
  },
];
