import { StyleSheet, View } from 'react-native';
import type { SpeciesSort } from '@/card/cardVM';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { radius, settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';

type Props = {
  visible: boolean;
  title: string;
  options: readonly { value: SpeciesSort; label: string }[];
  value: SpeciesSort;
  onSelect: (value: SpeciesSort) => void;
  onClose: () => void;
};

export function SortSheet(props: Props) {
  const { visible, title, options, value, onSelect, onClose } = props;
  return (
    <SheetModal visible={visible} title={title} logName="sort-sheet" onDismiss={onClose}>
      {() => (
        <View role="radiogroup" style={styles.rows}>
          {options.map((option) => {
            const chosen = option.value === value;
            return (
              <Press
                key={option.value}
                role="radio"
                label={option.label}
                aria-checked={chosen}
                style={[styles.row, chosen && styles.chosen]}
                onPress={() => onSelect(option.value)}
              >
                <Text style={[styles.label, chosen && styles.chosenLabel]} numberOfLines={1}>
                  {option.label}
                </Text>
                {chosen && <Icon name="checkmark" size={sheets.icon.check} color={colors.text} />}
              </Press>
            );
          })}
        </View>
      )}
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.xs },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: settingsRow.height,
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
  },
  chosen: { backgroundColor: colors.controlActiveFill },
  label: { ...type.bodyStrong, color: colors.textBody, flex: 1 },
  chosenLabel: { color: colors.text },
});
