import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { controlSlotWidth, fit, settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { FitText } from './FitText';
import { Icon } from './Icon';
import type { IconName } from './iconNames';
import { NewPill } from './NewTag';
import { Press } from './Press';
import { settingsWordsLeft } from './ProfileSettingsPlate';
import { silent } from './silent';
import { TapArea } from './TapArea';
import { Text } from './Text';

export type ProfileSettingsRowProps = {
  label: string;
  icon?: IconName;
  /** Shown and said after the label, such as a count. */
  value?: string;
  /** Stands out after it, such as "new". */
  tag?: string;
  /** At the row's end: a sign, or a switch with a name of its own. */
  children?: ReactNode;
  /** With it the whole row is a key. */
  onPress?: () => void;
  /** A larger place for what the switch at the row's end does; the words are then only seen. */
  onTapWords?: () => void;
  disabled?: boolean;
  /** Without a sign, but in line with the words of rows that have one. */
  inset?: boolean;
  muted?: boolean;
  accessibilityHint?: string;
};

/** One line of a plate: what it is about, and what there is to it. */
export function ProfileSettingsRow(props: ProfileSettingsRowProps) {
  const { label, icon, value, tag, children, onPress, onTapWords, disabled = false } = props;
  const { inset = false, muted = false, accessibilityHint } = props;
  const ink = muted && styles.muted;
  const isFollowed = tag !== undefined || children !== undefined;
  const words = (
    <>
      {icon && (
        <Icon name={icon} size={settingsRow.icon} color={colors.textMuted} style={styles.icon} />
      )}
      <FitText
        style={[styles.label, ink]}
        slotStyle={styles.labelSlot}
        minScale={fit.minScale.text}
        maxLines={2}
      >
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
          <View style={styles.words} {...silent}>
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

/** At the end of a row that leads on, or opens a choice. */
export const RowSign = ({ name, muted = false }: { name: IconName; muted?: boolean }) => (
  <Icon name={name} size={settingsRow.icon} color={muted ? colors.textDim : colors.textMuted} />
);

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
