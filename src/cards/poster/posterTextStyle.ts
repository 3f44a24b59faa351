import type { TextStyle } from 'react-native';

/** Lines are set so tight that a letter's tail would be cut at the edge of its own line. */
const tail = 2;

/** Every text of a poster: centred on its line, without extra room around it. */
export const posterTextStyle: TextStyle = {
  includeFontPadding: false,
  textAlignVertical: 'center',
  paddingBottom: tail,
  marginBottom: -tail,
};
