import type { ViewStyle } from 'react-native';
import { keySlotSm, radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { gifts, study } from '@/tokens/screens';

const { row } = study;

/** Background of each item in the pouch's list of samples. */
export const studyPlate: ViewStyle = {
  paddingHorizontal: row.pad,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
  boxShadow: depth.raised,
};

/** The first line of an item. It is the only one if nothing can be given away. */
export const studyRow: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: row.gap,
  height: row.height,
};

/** Padding for an item that has a second line for giving. */
export const tallStudyPlate: ViewStyle = { paddingVertical: row.pad };
/**
 * The first line of a two-line item. Its height follows the font scale, because it has no spare
 * space.
 */
export const tallStudyRow = (scale: number): ViewStyle => ({
  ...studyRow,
  height: row.figure * scale,
});
export const studyRowHeight = (tall: boolean, scale: number): number =>
  tall ? 2 * row.pad + row.figure * scale + gifts.shelf.gap + keySlotSm : row.height;
