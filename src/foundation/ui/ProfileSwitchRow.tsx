import { StyleSheet, Switch, View } from 'react-native';
import { colors } from '@/tokens/palette';
import { ProfileSettingsRow, type ProfileSettingsRowProps } from './ProfileSettingsRow';

type Props = Pick<ProfileSettingsRowProps, 'label' | 'icon' | 'inset'> & {
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
};

/** Only a browser's switch asks for the knob's colour when it is on; its own would be a dark green. */
const browserThumb = { activeThumbColor: colors.text };

/** A setting that is on or off. The switch alone is too small for a thumb outdoors, so its words switch too. */
export function ProfileSwitchRow({ value, onChange, disabled = false, ...row }: Props) {
  const change = (next: boolean) => {
    if (!disabled) onChange(next);
  };
  return (
    <ProfileSettingsRow {...row} muted={disabled} onTapWords={() => change(!value)}>
      {/* A browser draws a disabled switch in its own pale colours. */}
      <View style={disabled && styles.disabled}>
        <Switch
          aria-label={row.label}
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
