import type { TextStyle } from 'react-native';

/** The line heights are so small that descenders would be clipped at the edge of the text view. */
const tail = 2;

/** Base style of all poster texts: centred on their line, without extra padding. */
export const posterTextStyle: TextStyle = {
  includeFontPadding: false,
  textAlignVertical: 'center',
  paddingBottom: tail,
  marginBottom: -tail,
};
