import { StyleSheet, View } from 'react-native';
import { radius, settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { Icon } from './Icon';
import { Press } from './Press';
import { SheetModal } from './SheetModal';
import { Text } from './Text';

type Props<Value> = {
  visible: boolean;
  title: string;
  logName: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
  onSelect: (value: Value) => void;
  onClose: () => void;
};

/** Lets the player choose one of several options. Closes after the choice. */
export function ChoiceSheet<Value extends string>(props: Props<Value>) {
  const { visible, title, logName, options, value, onSelect, onClose } = props;
  return (
    <SheetModal visible={visible} title={title} logName={logName} onDismiss={onClose}>
      {(close) => (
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
                onPress={() => {
                  onSelect(option.value);
                  close();
                }}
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
