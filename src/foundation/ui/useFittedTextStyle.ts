import { use } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { fit } from '@/tokens/layout';
import { scaleTextStyle } from './scaleTextStyle';
import { useFontScale, WindowWidth } from './useFontScale';

/** Text styles for a fitted text, with the font scale applied. */
export function useFittedTextStyle(of: StyleProp<TextStyle>, maxFontScale?: number) {
  const normal = StyleSheet.flatten(of) ?? {};
  const style = scaleTextStyle(normal, useFontScale(maxFontScale));
  const { fontFamily, fontWeight, letterSpacing, lineHeight, fontSize: full = 0 } = style;
  const least = (normal.fontSize ?? 0) * fit.minScale.chip;
  return {
    full,
    /** Text shrinks to this size before it is cut off, whatever the font scale. */
    least,
    /** All values that affect the text's size. */
    face: [full, least, fontFamily, fontWeight, letterSpacing, lineHeight, use(WindowWidth)],
    /**
     * The style at another font size. The line height stays the same unless `lineShare` scales it.
     */
    at: (fontSize: number, lineShare = 1): TextStyle => ({
      ...style,
      fontSize,
      lineHeight: lineHeight && lineHeight * lineShare,
    }),
  };
}
