import type { ViewStyle } from 'react-native';
import { keySlotSm, radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { gifts, study } from '@/tokens/screens';

const { row } = study;

/** What every entry of the pouch's samples lies on. */
export const studyPlate: ViewStyle = {
  paddingHorizontal: row.pad,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
  boxShadow: depth.raised,
};

/** Its first line, and all of it where nothing can be given away. */
export const studyRow: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: row.gap,
  height: row.height,
};

/** With a second line for what is given away, the plate's edge is kept free around both. */
export const tallStudyPlate: ViewStyle = { paddingVertical: row.pad };
/** Its first line grows with the player's text size: there is no room to spare around it. */
export const tallStudyRow = (scale: number): ViewStyle => ({
  ...studyRow,
  height: row.figure * scale,
});
export const studyRowHeight = (tall: boolean, scale: number): number =>
  tall ? 2 * row.pad + row.figure * scale + gifts.shelf.gap + keySlotSm : row.height;
