import type { MapFilter, MapLayerProps } from '@/platform/map/mapTypes';
import { mapPoint } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../../explore/pointSign';
import { isOne, numberProperty, textProperty } from '../featureValues';
import { SIGNAL_GIFT_GLYPH } from '../mapImageNames';
import {
  badgeDisc,
  badgeIcon,
  circlePaint,
  discIconLayout,
  discPaint,
  type SignLayer,
  shadowPaint,
  signBadges,
} from '../signPaint';
import { SIGNAL_BADGE_OFFSET, SIGNAL_GLOW_R } from './signalSign';

const { glow, point } = MAP_READOUT;
const { disc, glyph, pulse, gift } = mapPoint.signal;

export const signalRingLayers: MapLayerProps[] = [
  {
    id: 'yoth-map-signal-pulse',
    type: 'circle',
    paint: circlePaint({
      'circle-radius': numberProperty('r'),
      'circle-opacity': 0,
      'circle-stroke-color': textProperty('ink'),
      'circle-stroke-width': pulse.width,
      'circle-stroke-opacity': numberProperty('op'),
    }),
  },
];

const discOpacity = numberProperty('discOp');
const glyphOpacity = numberProperty('glyphOp');
const shadow = shadowPaint(numberProperty('outerR'), discOpacity);
const plate = discPaint(discOpacity);
const isBehind = isOne('behind');
const isInFront = ['!', isBehind] as MapFilter;
const lowerLeft = [-SIGNAL_BADGE_OFFSET, SIGNAL_BADGE_OFFSET] as const;

const stack: readonly SignLayer[] = [
  { suffix: 'behind-shadow', type: 'circle', filter: isBehind, paint: shadow },
  { suffix: 'behind-disk', type: 'circle', filter: isBehind, paint: plate },
  { suffix: 'shadow', type: 'circle', filter: isInFront, paint: shadow },
  {
    suffix: 'glow',
    type: 'circle',
    filter: isOne('sel'),
    paint: circlePaint({
      'circle-radius': SIGNAL_GLOW_R,
      'circle-color': glow.color,
      'circle-opacity': discOpacity,
    }),
  },
  { suffix: 'disk', type: 'circle', filter: isInFront, paint: plate },
  {
    suffix: 'glyph',
    type: 'symbol',
    layout: discIconLayout(disc + point.edge, glyph),
    paint: { 'icon-opacity': glyphOpacity },
  },
  {
    suffix: 'gift-disc',
    type: 'circle',
    filter: isOne('gift'),
    paint: {
      ...badgeDisc(lowerLeft, gift.r, glyphOpacity, colors.text),
      'circle-stroke-width': point.edge,
      'circle-stroke-color': colors.mapMarkerHalo,
      'circle-stroke-opacity': glyphOpacity,
    },
  },
  {
    suffix: 'gift-glyph',
    type: 'symbol',
    filter: isOne('gift'),
    ...badgeIcon(lowerLeft, SIGNAL_GIFT_GLYPH, glyphOpacity),
  },
  ...signBadges(
    {
      revival: [SIGNAL_BADGE_OFFSET, -SIGNAL_BADGE_OFFSET],
      tide: [-SIGNAL_BADGE_OFFSET, -SIGNAL_BADGE_OFFSET],
    },
    glyphOpacity,
  ),
];

/**
 * The layers of a strong signal's sign, lowest first. MapLibre draws each layer tile by tile, so
 * signs behind others need layers of their own to stay there.
 */
export const signalLayers: readonly MapLayerProps[] = stack.map(({ suffix, ...layer }) => ({
  ...layer,
  id: `yoth-map-signal-${suffix}`,
}));
