import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { fit, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { FitText } from './FitText';
import { Press } from './Press';

type TextKeyProps = {
  label: string;
  onPress: () => void;
  role?: 'button' | 'link';
  disabled?: boolean;
  /** Highlights the label, for example when the next press confirms an action. */
  strong?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A text-only button for a secondary action. */
export function TextButton(props: TextKeyProps) {
  const { label, onPress, role = 'button', disabled = false, strong = false, style } = props;
  return (
    <Press
      label={label}
      role={role}
      drawnHeight={touchMin}
      style={[styles.key, style]}
      blocked={disabled}
      onPress={onPress}
    >
      <FitText
        style={[styles.label, strong && styles.strong, disabled && styles.dim]}
        minScale={fit.minScale.key}
        maxLines={2}
      >
        {label}
      </FitText>
    </Press>
  );
}

const styles = StyleSheet.create({
  key: { alignSelf: 'stretch' },
  label: { ...type.buttonSm, color: colors.textMuted, textAlign: 'center' },
  strong: { color: colors.text },
  dim: { color: colors.textDim },
});
