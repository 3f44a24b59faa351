import type { GlyphImage } from '@/platform/map/mapTypes';
import { mapPoint } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { MAP_READOUT } from '../explore/pointSign';

export const FIRST_FLAG_GLYPH = 'glyph-first-flag';
export const SIGNAL_GLYPH = 'glyph-radio';
export const SIGNAL_GLYPH_DIM = 'glyph-radio-dim';
export const SIGNAL_GIFT_GLYPH = 'glyph-signal-gift';
export const TIDE_IMAGE = 'tide-waves';

const { signal, badge } = mapPoint;
const { glyph } = MAP_READOUT;

/** The images on the map that are rendered from icon fonts. */
export const glyphPictures: readonly [name: string, ...Parameters<GlyphImage>][] = [
  ['glyph-help', 'ionicons', 'help', glyph, colors.mapGlyphOnFill],
  ['glyph-more', 'ionicons', 'ellipsis-horizontal', glyph, colors.mapGlyphOnFill],
  ['glyph-check', 'ionicons', 'checkmark', glyph, colors.mapGlyphOnRead],
  [SIGNAL_GLYPH, 'ionicons', 'radio', signal.glyph, colors.mapGlyphOnFill],
  [SIGNAL_GLYPH_DIM, 'ionicons', 'radio', signal.glyph, colors.text],
  [SIGNAL_GIFT_GLYPH, 'materialCommunity', 'gift', signal.gift.glyph, colors.plateKnockout],
  [FIRST_FLAG_GLYPH, 'materialCommunity', 'flag-variant', badge.icon, colors.text],
  ['revival-rain', 'materialCommunity', 'water', badge.icon, colors.text],
  ['revival-frost', 'materialCommunity', 'snowflake', badge.icon, colors.text],
  ['revival-walk', 'materialCommunity', 'walk', badge.icon, colors.text],
  [TIDE_IMAGE, 'materialCommunity', 'waves', badge.icon, colors.text],
];
