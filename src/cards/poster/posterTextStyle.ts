import type { TextStyle } from 'react-native';

/** Every text of a poster: one line that keeps its size, centred on its line without extra room. */
export const posterTextStyle: TextStyle = {
  includeFontPadding: false,
  textAlignVertical: 'center',
};
