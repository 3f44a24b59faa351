import { StyleSheet } from 'react-native';
import { mapHud, radius, space } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';

export const hudChip = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    height: mapHud.chipHeight,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
});
