import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useFontScale } from './useFontScale';

/** The letters of a text that is fitted, at the player's text size. */
export function useLetters(of: StyleProp<TextStyle>, maxFontScale?: number) {
  const scale = useFontScale(maxFontScale);
  const style = StyleSheet.flatten(of) ?? {};
  const { fontFamily, fontWeight, letterSpacing, lineHeight } = style;
  const full = (style.fontSize ?? 0) * scale;
  return {
    full,
    /** All that decides how much room a text takes in them. */
    face: [full, fontFamily, fontWeight, letterSpacing, lineHeight],
    /** Its lines stay as high as they are at the full size, unless they shrink as well. */
    at: (fontSize: number, lineShare = 1): TextStyle => ({
      ...style,
      fontSize,
      lineHeight: lineHeight && lineHeight * scale * lineShare,
    }),
  };
}
