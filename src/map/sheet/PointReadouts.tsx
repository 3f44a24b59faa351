import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { TermLabel } from '@/cards/TermLabel';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { Text } from '@/foundation/ui/Text';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';

type Props = {
  label: string;
  value: string;
  /** Small text below the value. */
  hint?: string | null;
  glossaryKey?: GlossaryTerm | null;
  valueStyle?: StyleProp<TextStyle>;
};

function ReadoutRow({ label, value, hint = null, glossaryKey = null, valueStyle }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        {glossaryKey ? (
          <TermLabel label={label} glossaryKey={glossaryKey} textStyle={styles.labelText} />
        ) : (
          <Text style={styles.labelText}>{label}</Text>
        )}
      </View>
      <View style={styles.value}>
        <Text style={[styles.valueText, valueStyle]}>{value}</Text>
        {hint && <Text style={styles.hint}>{hint}</Text>}
      </View>
    </View>
  );
}

type Row = Omit<Props, 'value'> & { value: string | null | undefined };

/** Omits rows without a value. */
export function PointReadouts({ rows }: { rows: readonly Row[] }) {
  return (
    <View style={styles.table}>
      {rows.map(
        ({ value, ...row }) => value && <ReadoutRow key={row.label} {...row} value={value} />,
      )}
    </View>
  );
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
