import type { TextStyle } from 'react-native';

/**
 * Multiplies all sizes of a text style. React Native's `maxFontSizeMultiplier` limits only the font
 * size: line height and letter spacing would still grow with the full font scale, and cut texts
 * off.
 */
export const scaleTextStyle = <Style extends TextStyle>(style: Style, scale: number): Style => ({
  ...style,
  fontSize: style.fontSize && style.fontSize * scale,
  lineHeight: style.lineHeight && style.lineHeight * scale,
  letterSpacing: style.letterSpacing && style.letterSpacing * scale,
});
