import { memo, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { tableRowGap } from '@/cards/cardMeasures';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { BlockTitle } from './BlockTitle';
import { ReadoutRow } from './ReadoutRow';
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

const styles = StyleSheet.create({
  table: { gap: space.sm },
  title: { color: colors.textMuted },
  rule: { height: stroke.hair, backgroundColor: colors.hairline },
  rows: { gap: tableRowGap },
});
