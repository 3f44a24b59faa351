import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { unloadAsync } from 'expo-font';
import type { GlyphImage } from './mapTypes';
import { untilLoaded } from './untilLoaded.web';

/** Sharp on all common screens. */
const scale = 3;
const sets = { ionicons: Ionicons, materialCommunity: MaterialCommunityIcons };

async function loadFont(icons: (typeof sets)[keyof typeof sets]): Promise<void> {
  const family = icons.getFontFamily();
  try {
    await icons.loadFont();
    // `loadFont` also returns for a font that the page declares but has not loaded yet.
    await document.fonts.load(`1em ${family}`);
  } catch (error) {
    // A font that failed to load counts as loaded until it is unloaded.
    await unloadAsync(family);
    throw error;
  }
}

export const glyphImage: GlyphImage = async (set, glyph, size, color) => {
  const icons = sets[set];
  const code = (icons.glyphMap as Record<string, number>)[glyph];
  if (code === undefined) return null;
  await untilLoaded(() => loadFont(icons));

  const canvas = document.createElement('canvas');
  canvas.width = size * scale;
  canvas.height = size * scale;
  // Reading back from a GPU canvas would be slow.
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  if (!pen) return null;
  pen.scale(scale, scale);
  pen.font = `${size}px ${icons.getFontFamily()}`;
  pen.fillStyle = color;
  pen.textAlign = 'center';
  const text = String.fromCodePoint(code);
  const { fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } = pen.measureText(text);
  pen.fillText(text, size / 2, (size + ascent - descent) / 2);
  return { uri: canvas.toDataURL(), scale };
};
