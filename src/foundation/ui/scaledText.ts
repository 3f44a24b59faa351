import type { TextStyle } from 'react-native';

/** The letters at the player's text size, for a text that is measured before it is drawn. */
export const scaledText = <Style extends TextStyle>(style: Style, scale: number): Style => ({
  ...style,
  fontSize: style.fontSize && style.fontSize * scale,
  lineHeight: style.lineHeight && style.lineHeight * scale,
});
