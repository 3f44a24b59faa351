import { ActivityIndicator, StyleSheet } from 'react-native';
import { defaultIconSize, screenBar } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { Icon } from './Icon';
import type { IconName } from './iconNames';
import { Press } from './Press';

type Props = {
  icon: IconName;
  label: string;
  /** The action is running: shows an activity indicator and ignores presses. */
  busy?: boolean;
  onPress: () => void;
};

/** A round button in a screen's top bar. */
export const IconButton = ({ icon, label, busy = false, onPress }: Props) => (
  <Press
    instant
    label={label}
    blocked={busy}
    aria-busy={busy}
    onPress={onPress}
    lightens
    style={styles.key}
  >
    {busy ? (
      <ActivityIndicator size="small" color={colors.text} />
    ) : (
      <Icon name={icon} size={defaultIconSize} color={colors.text} />
    )}
  </Press>
);

const { height } = screenBar;

const styles = StyleSheet.create({
  key: {
    width: height,
    height,
    borderRadius: height / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
});
