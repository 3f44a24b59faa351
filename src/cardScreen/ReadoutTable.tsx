import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { tableLabelWidth, tableRowGap } from '@/cards/cardMeasures';
import { type GlossaryTerm, useGlossary } from '@/foundation/glossaryStore';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { space, stroke } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { BlockTitle } from './BlockTitle';
import type { ReadoutTableRow } from './readoutTableRow';

type Props = {
  title?: string;
  rows: readonly ReadoutTableRow[];
  /** Shown in rows without a value. */
  noValue: string;
  /** Opacities by row index. Rows without one are opaque. */
  rowOpacity?: readonly Animated.Value[] | null;
  titleGlossaryKey?: GlossaryTerm | null;
  titleAccessory?: ReactNode;
  /** Renders only the rows, for a plate that has its own title. */
  bare?: boolean;
};

export const ReadoutTable = memo(function ReadoutTable(props: Props) {
  const { title = '', rows, noValue, rowOpacity, titleGlossaryKey, titleAccessory, bare } = props;
  const lines = (
    <View style={styles.rows}>
      {rows.map((row, index) => (
        <Animated.View key={row.key} style={{ opacity: rowOpacity?.[index] }}>
          <ReadoutRow row={row} noValue={noValue} />
        </Animated.View>
      ))}
    </View>
  );
  if (bare) return lines;
  return (
    <View style={styles.table}>
      <BlockTitle
        title={title}
        glossaryKey={titleGlossaryKey}
        accessory={titleAccessory}
        style={styles.title}
      />
      <View style={styles.rule} />
      {lines}
      <View style={styles.rule} />
    </View>
  );
});

const helpIcon = 14;
/**
 * Above this font scale, the longest words of the labels do not fit into a column beside the value.
 * It is lower in a window that is narrower than `usualWidth`.
 */
const mostBeside = 1.15;
const usualWidth = 360;

/** One row of a table: a label and its value. Screen readers announce them as one sentence. */
function ReadoutRow({ row, noValue }: { row: ReadoutTableRow; noValue: string }) {
  const { t } = useTranslation();
  const { label, value, readout, glossaryKey, a11yValue, hint } = row;
  const { width } = useWindowDimensions();
  const above = useFontScale() > mostBeside * Math.min(1, width / usualWidth);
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
      // Two lines are tall enough to press.
      drawnHeight={above ? undefined : lineHeight.body}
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
  table: { gap: space.sm },
  title: { color: colors.textMuted },
  rule: { height: stroke.hair, backgroundColor: colors.hairline },
  rows: { gap: tableRowGap },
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
