import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { tableLabelWidth } from '@/cards/cardMeasures';
import { useGlossary } from '@/foundation/glossaryStore';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { space, stroke } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import type { ReadoutTableRow } from './readoutTableRow';

const helpIcon = 14;
/**
 * Above this font scale, the longest words of the labels do not fit into a column beside the value.
 */
const mostBeside = 1.15;

/** One row of a table: a label and its value. Screen readers announce them as one sentence. */
export function ReadoutRow({ row, noValue }: { row: ReadoutTableRow; noValue: string }) {
  const { t } = useTranslation();
  const { label, value, readout, glossaryKey, a11yValue, hint } = row;
  const above = useFontScale() > mostBeside;
  const told = a11yValue ?? `${label}: ${value}`;
  const sentence = value ? [told, hint].filter(Boolean).join('. ') : `${label}: ${noValue}`;
  const columns = (
    <>
      <View style={[styles.label, !above && styles.beside]}>
        <Text style={styles.labelText}>{label}</Text>
        {glossaryKey && <Icon name="help-circle-outline" size={helpIcon} color={colors.textDim} />}
      </View>
      <View style={[styles.value, !above && styles.free]}>
        <Text style={value ? [styles.valueText, readout && styles.readout] : styles.none}>
          {value || noValue}
        </Text>
        {value && hint ? <Text style={styles.hint}>{hint}</Text> : null}
      </View>
    </>
  );
  return glossaryKey ? (
    <Press
      label={sentence}
      accessibilityHint={t('glossary.a11yOpen', { term: label })}
      drawnHeight={lineHeight.body}
      onPress={() => useGlossary.getState().open(glossaryKey)}
      style={above ? styles.stack : styles.row}
    >
      {columns}
    </Press>
  ) : (
    <View accessible aria-label={sentence} style={above ? styles.stack : styles.row}>
      {columns}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.md },
  stack: { marginBottom: space.sm },
  label: { flexDirection: 'row', gap: space.xs },
  // Puts the smaller label on the same baseline as the value.
  beside: {
    width: tableLabelWidth,
    paddingTop: lineHeight.body - lineHeight.micro - stroke.strong,
  },
  labelText: { ...type.micro, flexShrink: 1, color: colors.textMuted },
  value: { gap: space.xs },
  free: { flex: 1 },
  valueText: { ...type.body, color: colors.textBody },
  // A smaller size than other readouts, so that a date with its time fits on one line.
  readout: { ...type.readoutSm, lineHeight: lineHeight.body },
  none: { ...type.body, color: colors.noDataInk },
  hint: { ...type.caption, color: colors.textDim },
});
