import type { ViewStyle } from 'react-native';
import { radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { study } from '@/tokens/screens';

const { row } = study;

/** What every row of the pouch's samples lies on. */
export const studyRowPlate: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: row.gap,
  height: row.height,
  paddingHorizontal: row.pad,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
  boxShadow: depth.raised,
};
