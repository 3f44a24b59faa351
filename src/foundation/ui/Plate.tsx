import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { radius, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type PlateProps = { children: ReactNode; style?: StyleProp<ViewStyle> };

/** The raised ground on which rows and other things stand together. */
export const Plate = ({ children, style }: PlateProps) => (
  <View style={[styles.plate, style]}>{children}</View>
);

const styles = StyleSheet.create({
  plate: {
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    gap: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
});
