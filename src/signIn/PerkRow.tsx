import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { plateRow, radius, space, summaryCellSide, summaryRowHeight } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = { figure: ReactNode; text: string; style?: StyleProp<ViewStyle> };

/** One advantage of signing in. */
export function PerkRow({ figure, text, style }: Props) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.cell}>{figure}</View>
      <FitText style={styles.text} slotStyle={styles.slot} maxLines={2}>
        {text}
      </FitText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: summaryRowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: plateRow.padX,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  cell: {
    width: summaryCellSide,
    height: summaryCellSide,
    alignItems: 'center',
    justifyContent: 'center',
  },
  slot: { flex: 1 },
  text: { ...type.subtitle, color: colors.text },
});
