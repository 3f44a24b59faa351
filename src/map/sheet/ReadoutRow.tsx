import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { TermLabel } from '@/cards/TermLabel';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen, sheets } from '@/tokens/screens';
import { SheetText } from './sheetText';

type Props = {
  label: string;
  value: string;
  /** Small print under the value. */
  hint?: string | null;
  /** The term that the label explains when tapped. */
  glossaryKey?: string | null;
  valueStyle?: StyleProp<TextStyle>;
};

/** One fact of a point: its name, and what is known. */
export function ReadoutRow({ label, value, hint = null, glossaryKey = null, valueStyle }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        {glossaryKey ? (
          <TermLabel
            label={label}
            glossaryKey={glossaryKey}
            textStyle={styles.labelText}
            maxFontScale={findScreen.maxFontScale}
          />
        ) : (
          <SheetText style={styles.labelText}>{label}</SheetText>
        )}
      </View>
      <View style={styles.value}>
        <SheetText style={[styles.valueText, valueStyle]}>{value}</SheetText>
        {hint && <SheetText style={styles.hint}>{hint}</SheetText>}
      </View>
    </View>
  );
}

/** The plate on which readout rows stand. */
export function ReadoutTable({ children }: { children: ReactNode }) {
  return <View style={styles.table}>{children}</View>;
}

const rowGap = 10;

const styles = StyleSheet.create({
  table: {
    gap: rowGap,
    padding: sheets.point.platePad,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: space.md },
  label: { width: '38%' },
  labelText: { ...type.caption, color: colors.textMuted },
  value: { flex: 1 },
  valueText: { ...type.readoutSm, color: colors.text },
  hint: { ...type.tick, color: colors.textMuted },
});
