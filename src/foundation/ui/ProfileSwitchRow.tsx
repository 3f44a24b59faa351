import { StyleSheet, Switch, View } from 'react-native';
import { colors } from '@/tokens/palette';
import { ProfileSettingsRow, type ProfileSettingsRowProps } from './ProfileSettingsRow';

type Props = Pick<ProfileSettingsRowProps, 'label' | 'icon' | 'inset'> & {
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
};

/** React Native Web has its own prop for the thumb's colour when on. Its default is dark green. */
const browserThumb = { activeThumbColor: colors.text };

/**
 * A setting that is on or off. Tapping the text switches it too: the switch alone is too small for
 * outdoor use.
 */
export function ProfileSwitchRow({ value, onChange, disabled = false, ...row }: Props) {
  const change = (next: boolean) => {
    if (!disabled) onChange(next);
  };
  return (
    <ProfileSettingsRow {...row} muted={disabled} onTapWords={() => change(!value)}>
      {/* The `disabled` prop would give the switch pale colours in the browser, so it is dimmed here. */}
      <View style={disabled && styles.disabled}>
        <Switch
          accessibilityLabel={row.label}
          aria-disabled={disabled}
          accessibilityState={{ disabled }}
          value={value}
          onValueChange={change}
          trackColor={{ true: colors.action, false: colors.surfaceHigh }}
          thumbColor={colors.text}
          {...browserThumb}
        />
      </View>
    </ProfileSettingsRow>
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.45, pointerEvents: 'none' } });
