import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press, type PressProps } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

type Props<Value> = {
  /** Passed to `onPress`. */
  value: Value;
  label: string;
  active: boolean;
  /** `radio` for one of several options, `checkbox` for an independent switch. */
  role?: Extract<PressProps['role'], 'radio' | 'checkbox'>;
  onPress: (value: Value) => void;
};

function Chip<Value>({ value, label, active, role = 'checkbox', onPress }: Props<Value>) {
  return (
    <Press
      role={role}
      label={label}
      aria-checked={active}
      drawnHeight={volumes.height}
      onPress={() => onPress(value)}
    >
      <View style={[styles.chip, active && styles.active]}>
        <Text style={[styles.label, active && styles.activeLabel]} numberOfLines={1}>
          {label}
        </Text>
      </View>
    </Press>
  );
}
export const FilterChip = memo(Chip) as typeof Chip;

/** An empty slot of a chip's size, while the chip loads. */
export const FilterChipPlace = ({ label }: { label: string }) => (
  <View aria-hidden style={[styles.chip, styles.place]}>
    <Text style={[styles.label, styles.unseen]} numberOfLines={1}>
      {label}
    </Text>
  </View>
);

const { volumes } = albumScreen;

const styles = StyleSheet.create({
  chip: {
    height: volumes.height,
    justifyContent: 'center',
    paddingHorizontal: volumes.padX,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  active: { backgroundColor: colors.text },
  place: { boxShadow: 'none' },
  label: { ...type.tag, color: colors.text },
  activeLabel: { color: colors.bg },
  unseen: { opacity: 0 },
});
