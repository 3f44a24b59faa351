import { StyleSheet } from 'react-native';
import { radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

const { row, albumSeg } = findScreen;

/** Styles shared by the chips of the find row: a line of text above a bar. */
export const chipStyles = StyleSheet.create({
  chip: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: row.padX,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: row.lineGap,
    marginRight: albumSeg.extraGap + albumSeg.extraWidth,
  },
  count: { ...type.tag, color: colors.text, fontVariant: ['tabular-nums'] },
});
