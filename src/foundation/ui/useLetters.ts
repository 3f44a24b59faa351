import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { scaledText } from './scaledText';
import { useFontScale } from './useFontScale';

/** The letters of a text that is fitted, at the player's text size. */
export function useLetters(of: StyleProp<TextStyle>, maxFontScale?: number) {
  const style = scaledText(StyleSheet.flatten(of) ?? {}, useFontScale(maxFontScale));
  const { fontFamily, fontWeight, letterSpacing, lineHeight, fontSize: full = 0 } = style;
  return {
    full,
    /** All that decides how much room a text takes in them. */
    face: [full, fontFamily, fontWeight, letterSpacing, lineHeight],
    /** Its lines stay as high as they are at the full size, unless they shrink as well. */
    at: (fontSize: number, lineShare = 1): TextStyle => ({
      ...style,
      fontSize,
      lineHeight: lineHeight && lineHeight * lineShare,
    }),
  };
}
