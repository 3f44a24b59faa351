import type { ViewStyle } from 'react-native';
import { albumRowCover, radius, space } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

const { cover, row } = albumScreen;

/** The header plate of a list in the collection or pouch. */
export const coverPlate: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  height: cover.height,
  gap: space.md,
  paddingHorizontal: cover.padX,
  borderRadius: radius.lg,
  boxShadow: depth.raised,
};

/** One row of a list in the collection or pouch. */
export const rowPlate: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  height: row.height,
  gap: row.gap,
  paddingHorizontal: row.padX,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
  boxShadow: depth.raised,
};

/** The small square at the start of a row or plate. */
export const rowSquare: ViewStyle = {
  width: albumRowCover,
  height: albumRowCover,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: radius.sm,
};
