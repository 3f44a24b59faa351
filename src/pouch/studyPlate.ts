import type { ViewStyle } from 'react-native';
import { radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { study } from '@/tokens/screens';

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
