import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { scaleTextStyle } from './scaleTextStyle';
import { useFontScale } from './useFontScale';

/** Text styles for a fitted text, with the font scale applied. */
export function useFittedTextStyle(of: StyleProp<TextStyle>, maxFontScale?: number) {
  const style = scaleTextStyle(StyleSheet.flatten(of) ?? {}, useFontScale(maxFontScale));
  const { fontFamily, fontWeight, letterSpacing, lineHeight, fontSize: full = 0 } = style;
  return {
    full,
    /** All style values that affect the text's size. */
    face: [full, fontFamily, fontWeight, letterSpacing, lineHeight],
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
