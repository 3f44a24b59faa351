import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Press } from './Press';
import { Text } from './Text';

type TextKeyProps = {
  label: string;
  onPress: () => void;
  role?: 'button' | 'link';
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A quiet key of words alone, for the way past the main one. */
export function TextKey(props: TextKeyProps) {
  const { label, onPress, role = 'button', disabled = false, style } = props;
  return (
    <Press
      label={label}
      role={role}
      drawnHeight={touchMin}
      style={[styles.key, style]}
      blocked={disabled}
      onPress={onPress}
    >
      <Text style={[styles.label, disabled && styles.dim]} numberOfLines={1}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  key: { alignSelf: 'stretch', alignItems: 'center' },
  label: { ...type.buttonSm, color: colors.textMuted },
  dim: { color: colors.textDim },
});
