import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { controlSlotWidth, settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { FitText } from './FitText';
import { Icon } from './Icon';
import type { IconName } from './iconNames';
import { NewPill } from './NewTag';
import { Press } from './Press';
import { settingsWordsLeft } from './ProfileSettingsPlate';
import { TapArea } from './TapArea';
import { Text } from './Text';

export type ProfileSettingsRowProps = {
  label: string;
  icon?: IconName;
  /** Shown and announced after the label, such as a count. */
  value?: string;
  /** A highlighted label after the value, such as "new". */
  tag?: string;
  /** An icon at the end of a row that opens a screen or a choice. */
  sign?: IconName;
  /** At the end of the row, in place of `sign`: a switch with its own accessibility label. */
  children?: ReactNode;
  /** Makes the whole row a button. */
  onPress?: () => void;
  /**
   * Called when the text is tapped, to enlarge the touch area of the switch. The text is then
   * hidden from screen readers.
   */
  onTapWords?: () => void;
  disabled?: boolean;
  /** Has no icon, but aligns its text with rows that have one. */
  inset?: boolean;
  muted?: boolean;
  accessibilityHint?: string;
};

/** A row of settings: a label with a value, a switch or an icon. */
export function ProfileSettingsRow(props: ProfileSettingsRowProps) {
  const { label, icon, value, tag, sign, onPress, onTapWords, disabled = false } = props;
  const { inset = false, muted = false, accessibilityHint } = props;
  const children = sign ? (
    <Icon name={sign} size={settingsRow.icon} color={muted ? colors.textDim : colors.textMuted} />
  ) : (
    props.children
  );
  const ink = muted && styles.muted;
  const isFollowed = tag !== undefined || children !== undefined;
  const words = (
    <>
      {icon && (
        <Icon name={icon} size={settingsRow.icon} color={colors.textMuted} style={styles.icon} />
      )}
      <FitText style={[styles.label, ink]} slotStyle={styles.labelSlot} maxLines={2}>
        {label}
      </FitText>
      {value !== undefined && (
        <Text style={[styles.value, isFollowed && styles.followed, ink]} numberOfLines={1}>
          {value}
        </Text>
      )}
      {tag !== undefined && <NewPill text={tag} style={styles.tag} />}
    </>
  );
  const look = [styles.row, icon ? styles.withIcon : inset && styles.inset];
  const slot = children !== undefined && <View style={styles.slot}>{children}</View>;
  if (onPress) {
    return (
      <Press
        label={[label, value, tag].filter((part) => part !== undefined).join(', ')}
        accessibilityHint={accessibilityHint}
        blocked={disabled}
        drawnHeight={settingsRow.height}
        style={(pressed) => [look, pressed && !disabled && styles.pressed]}
        onPress={onPress}
      >
        {words}
        {slot}
      </Press>
    );
  }
  return (
    <View style={look}>
      {onTapWords ? (
        <TapArea style={styles.words} onPress={onTapWords}>
          <View style={styles.words} aria-hidden>
            {words}
          </View>
        </TapArea>
      ) : (
        words
      )}
      {slot}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: settingsRow.height, flexDirection: 'row', alignItems: 'center' },
  withIcon: { paddingHorizontal: settingsRow.padX },
  inset: { paddingLeft: settingsWordsLeft, paddingRight: settingsRow.padX },
  pressed: { backgroundColor: colors.controlActiveFill },
  words: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: settingsRow.iconGap },
  label: { ...type.bodyStrong, color: colors.text },
  labelSlot: { flex: 1, marginRight: space.md },
  muted: { color: colors.textDim },
  value: {
    ...type.bodyStrong,
    color: colors.textMuted,
    fontVariant: ['tabular-nums'],
  },
  followed: { marginRight: space.xs },
  tag: { marginRight: space.sm },
  slot: { width: controlSlotWidth, alignItems: 'flex-end' },
});
