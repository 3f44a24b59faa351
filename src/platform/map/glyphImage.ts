import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { File } from 'expo-file-system';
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
  if (!image) return null;
  // `getImageSource` creates a new file in the cache each time, which nobody else deletes.
  const file = new File(image.uri);
  const uri = `data:image/png;base64,${await file.base64()}`;
  file.delete();
  return { uri, scale: image.scale };
};
