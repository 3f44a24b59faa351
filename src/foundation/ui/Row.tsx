import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Icon } from './Icon';
import { Press } from './Press';
import { Text } from './Text';

type RowProps = {
  label: string;
  /** Said and shown after the label, such as a count. */
  value?: string;
  /** With it the whole row is a key that leads on. */
  onPress?: () => void;
  /** A switch or a choice at the row's end. It needs a name of its own. */
  children?: ReactNode;
};

/** One line of a plate: what it is about, and what there is to it. */
export function Row({ label, value, onPress, children }: RowProps) {
  const content = (
    <>
      <Text style={styles.label}>{label}</Text>
      {value !== undefined && <Text style={styles.value}>{value}</Text>}
      {children}
    </>
  );
  if (!onPress) return <View style={[styles.row, styles.plain]}>{content}</View>;
  return (
    <Press
      label={value === undefined ? label : `${label}, ${value}`}
      drawnHeight={touchMin}
      style={styles.row}
      onPress={onPress}
    >
      {content}
      <Icon name="chevron-forward" size={space.xl} color={colors.textMuted} />
    </Press>
  );
}

const styles = StyleSheet.create({
  plain: { minHeight: touchMin },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  label: { ...type.body, flex: 1, color: colors.text },
  value: { ...type.caption, color: colors.textMuted },
});
