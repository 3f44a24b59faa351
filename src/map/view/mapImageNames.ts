import type { GlyphSet } from '@/platform/map/mapTypes';
import { mapPoint } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../explore/pointSign';

export const FIRST_FLAG_GLYPH = 'glyph-first-flag';
export const SIGNAL_GLYPH = 'glyph-radio';
export const SIGNAL_GLYPH_DIM = 'glyph-radio-dim';
export const SIGNAL_GIFT_GLYPH = 'glyph-signal-gift';
export const TIDE_IMAGE = 'tide-waves';

type GlyphPicture = {
  name: string;
  set: GlyphSet;
  glyph: string;
  size: number;
  color: string;
};

const { signal, badge } = mapPoint;
const picture =
  (set: GlyphSet) =>
  (name: string, glyph: string, color: string, size: number): GlyphPicture => ({
    name,
    set,
    glyph,
    size,
    color,
  });
const ionicon = picture('ionicons');
const material = picture('materialCommunity');

export const glyphPictures: readonly GlyphPicture[] = [
  ionicon('glyph-help', 'help', colors.mapGlyphOnFill, MAP_READOUT.glyph),
  ionicon('glyph-more', 'ellipsis-horizontal', colors.mapGlyphOnFill, MAP_READOUT.glyph),
  ionicon('glyph-check', 'checkmark', colors.mapGlyphOnRead, MAP_READOUT.glyph),
  ionicon(SIGNAL_GLYPH, 'radio', colors.mapGlyphOnFill, signal.glyph),
  ionicon(SIGNAL_GLYPH_DIM, 'radio', colors.text, signal.glyph),
  material(SIGNAL_GIFT_GLYPH, 'gift', colors.plateKnockout, signal.gift.glyph),
  material(FIRST_FLAG_GLYPH, 'flag-variant', colors.text, badge.icon),
  material('revival-rain', 'water', colors.text, badge.icon),
  material('revival-frost', 'snowflake', colors.text, badge.icon),
  material('revival-walk', 'walk', colors.text, badge.icon),
  material(TIDE_IMAGE, 'waves', colors.text, badge.icon),
];
