import { mapPoint } from '@/foundation/tokens/layout';
import { colors } from '@/foundation/tokens/palette';
import type { MapFilter, MapLayerProps } from '@/platform/map/mapTypes';
import { MAP_READOUT } from '../../explore/pointSign';
import { SIGNAL_GIFT_GLYPH, TIDE_IMAGE } from '../mapImageNames';
import { circleAt, circlePaint, discIconLayout, iconAt, iconLayout } from '../signLayers';
import { SIGNAL_BADGE_OFFSET, SIGNAL_GLOW_R } from './signalSign';

const { shadow, glow, revival, tide, point } = MAP_READOUT;
const { disc, glyph, pulse, gift } = mapPoint.signal;

const get = (name: string) => ['get', name] as unknown as number;
const getText = (name: string) => ['get', name] as unknown as string;
const isOne = (name: string): MapFilter => ['==', ['get', name], 1];
const revivedBy = (...reasons: string[]): MapFilter =>
  ['in', ['get', 'revival'], ['literal', reasons]] as unknown as MapFilter;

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
    'circle-opacity': get('glyphOp'),
    ...circleAt(at),
  });
const badgeGlyph = (at: Corner) => ({ 'icon-opacity': get('glyphOp'), ...iconAt(at) });

export const signalRingLayer: MapLayerProps = {
  id: 'yoth-map-signal-pulse',
  type: 'circle',
  paint: circlePaint({
    'circle-radius': get('r'),
    'circle-opacity': 0,
    'circle-stroke-color': getText('ink'),
    'circle-stroke-width': pulse.width,
    'circle-stroke-opacity': get('op'),
  }),
};

/** What the sign of a strong signal is made of, lowest first. */
export const signalLayers: readonly MapLayerProps[] = [
  {
    id: 'yoth-map-signal-shadow',
    type: 'circle',
    paint: circlePaint({
      'circle-radius': get('outerR'),
      'circle-color': shadow.color,
      'circle-blur': shadow.blur,
      'circle-opacity': get('discOp'),
      ...circleAt(shadow.translate),
    }),
  },
  {
    id: 'yoth-map-signal-glow',
    type: 'circle',
    filter: isOne('sel'),
    paint: circlePaint({
      'circle-radius': SIGNAL_GLOW_R,
      'circle-color': glow.color,
      'circle-opacity': get('discOp'),
    }),
  },
  {
    id: 'yoth-map-signal-disk',
    type: 'circle',
    paint: circlePaint({
      'circle-radius': get('discR'),
      'circle-color': getText('discInk'),
      'circle-opacity': get('discOp'),
      'circle-stroke-width': get('strokeW'),
      'circle-stroke-color': getText('strokeInk'),
      'circle-stroke-opacity': get('discOp'),
    }),
  },
  {
    id: 'yoth-map-signal-glyph',
    type: 'symbol',
    layout: discIconLayout(getText('glyph'), disc + point.edge, glyph),
    paint: { 'icon-opacity': get('glyphOp') },
  },
  {
    id: 'yoth-map-signal-gift-disc',
    type: 'circle',
    filter: isOne('gift'),
    paint: {
      ...badge(gift.r, colors.text, corner.lowerLeft),
      'circle-stroke-width': point.edge,
      'circle-stroke-color': colors.mapMarkerHalo,
      'circle-stroke-opacity': get('glyphOp'),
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
    filter: revivedBy('rain', 'frost', 'walk', 'alive'),
    paint: badge(revival.scrimR, colors.mapMarkerHalo, corner.upperRight),
  },
  {
    id: 'yoth-map-signal-revival-dot',
    type: 'circle',
    filter: revivedBy('alive'),
    paint: badge(revival.dotR, colors.mapOpenInk, corner.upperRight),
  },
  {
    id: 'yoth-map-signal-revival-glyph',
    type: 'symbol',
    filter: revivedBy('rain', 'frost', 'walk'),
    layout: iconLayout(['concat', 'revival-', ['get', 'revival']] as unknown as string),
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
