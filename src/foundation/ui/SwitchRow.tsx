import { StyleSheet, Switch, View } from 'react-native';
import { space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { TapArea } from './TapArea';
import { Text } from './Text';

type SwitchRowProps = { label: string; value: boolean; onChange: (value: boolean) => void };

/** Only a browser's switch asks for the knob's colour when it is on; its own would be a dark green. */
const browserThumb = { activeThumbColor: colors.text };

/** A setting that is on or off. The switch alone is too small for a thumb outdoors, so its words switch too. */
export function SwitchRow({ label, value, onChange }: SwitchRowProps) {
  return (
    <View style={styles.row}>
      <TapArea style={styles.words} onPress={() => onChange(!value)}>
        <Text style={styles.label}>{label}</Text>
      </TapArea>
      <Switch
        aria-label={label}
        value={value}
        onValueChange={onChange}
        trackColor={{ true: colors.action, false: colors.surfaceHigh }}
        thumbColor={colors.text}
        {...browserThumb}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: touchMin, flexDirection: 'row', alignItems: 'center', gap: space.md },
  words: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: touchMin },
  label: { ...type.body, flex: 1, color: colors.text },
});
