import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { GlyphImage } from './mapTypes';

export const glyphImage: GlyphImage = async (set, glyph, size, color) => {
  const image =
    set === 'ionicons'
      ? await Ionicons.getImageSource(glyph as keyof typeof Ionicons.glyphMap, size, color)
      : await MaterialCommunityIcons.getImageSource(
          glyph as keyof typeof MaterialCommunityIcons.glyphMap,
          size,
          color,
        );
  return image && { uri: image.uri, scale: image.scale };
};
