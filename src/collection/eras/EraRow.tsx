import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EraToken } from '@/cards/eras';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { rowPlate } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { colors, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

type Props = {
  /** Passed to `onPress`. */
  rowKey: string;
  tokens: readonly EraToken[];
  name: string;
  range: string;
  count: number;
  expandable: boolean;
  expanded: boolean;
  /** Shown instead of a count of 0. */
  noValue: string;
  a11yLabel: string;
  onPress: (rowKey: string) => void;
};

/** One era, or several grouped together, with the number of rocks found. */
export const EraRow = memo(function EraRow(props: Props) {
  const { rowKey, tokens, name, range, count, expandable, expanded, a11yLabel, onPress } = props;
  const empty = count === 0;
  const content = (
    <>
      <View style={[styles.disc, empty && styles.faint]}>
        {tokens.map(({ code, ink }) => (
          <View key={code} style={[styles.slice, { backgroundColor: ink }]} />
        ))}
      </View>
      <View style={styles.words}>
        <Text style={[styles.name, empty && styles.quiet]} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.range} numberOfLines={1}>
          {range}
        </Text>
      </View>
      <Text style={[styles.count, empty && styles.noValue]}>{empty ? props.noValue : count}</Text>
      <View style={styles.chevron}>
        {expandable && (
          <Icon
            name={expanded ? 'chevron-down' : 'chevron-forward'}
            size={era.chevron}
            color={colors.textMuted}
          />
        )}
      </View>
    </>
  );
  if (!expandable) {
    return (
      <View accessible aria-label={a11yLabel} style={[styles.row, styles.flat]}>
        {content}
      </View>
    );
  }
  return (
    <Press
      label={a11yLabel}
      aria-expanded={expanded}
      onPress={() => onPress(rowKey)}
      lightens
      style={styles.row}
    >
      {content}
    </Press>
  );
});

const { era } = albumScreen;

const styles = StyleSheet.create({
  row: { ...rowPlate, height: era.rowHeight },
  flat: { boxShadow: 'none' },
  disc: {
    flexDirection: 'row',
    width: era.disc,
    height: era.disc,
    borderRadius: era.disc / 2,
    overflow: 'hidden',
  },
  faint: { opacity: era.emptyInkOpacity },
  slice: { flex: 1 },
  words: { flex: 1 },
  name: { ...type.subtitle, color: colors.text },
  quiet: { color: colors.textMuted },
  range: { ...type.caption, color: colors.textMuted, fontVariant: ['tabular-nums'] },
  count: { ...type.counter, color: colors.text },
  noValue: { color: colors.noDataInk },
  chevron: { width: era.chevron },
});
