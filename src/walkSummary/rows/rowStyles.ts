import { StyleSheet } from 'react-native';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

export const rowStyles = StyleSheet.create({
  row: { gap: space.sm },
  /** A title with a counter on its right. */
  head: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  grow: { flex: 1 },
  title: { ...type.subtitle, color: colors.text },
  counter: { ...type.counter, color: colors.text },
  caption: { ...type.caption, color: colors.textMuted },
});
