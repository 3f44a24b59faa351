import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { hudTask, radius, space, summaryCellSide } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { walkSummary } from '@/tokens/screens';
import { rowStyles } from './rowStyles';

type Props = {
  sign: ReactNode;
  title: string;
  lines: readonly string[];
  /** Number of lines to reserve space for. */
  room?: number;
  onPress: () => void;
};

/** A row that is a button, and opens the screen about its content. */
export function LeadingRow({ sign, title, lines, room = 0, onPress }: Props) {
  const words = lineHeight.subtitle + room * lineHeight.body;
  return (
    <Press label={[title, ...lines].join('. ')} style={styles.row} onPress={onPress}>
      <View style={styles.sign}>{sign}</View>
      <View style={[styles.words, { minHeight: words * useFontScale() }]}>
        <Text style={rowStyles.title} numberOfLines={1}>
          {title}
        </Text>
        {lines.map((line) => (
          <Text key={line} style={styles.line} numberOfLines={lines.length > 1 ? 1 : 2}>
            {line}
          </Text>
        ))}
      </View>
      <Icon name="chevron-forward" size={hudTask.icon} color={colors.textMuted} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    padding: walkSummary.rowPad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  sign: {
    width: summaryCellSide,
    height: summaryCellSide,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceHigh,
  },
  words: { flex: 1, justifyContent: 'center' },
  line: { ...type.body, color: colors.textMuted },
});
