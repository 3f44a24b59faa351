import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, settingsRow, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Heading } from './Heading';

/** Left edge of the text in a row with an icon. */
export const settingsWordsLeft = settingsRow.padX + settingsRow.icon + settingsRow.iconGap;

/** The heading of a group of settings. */
export const ProfileSectionTitle = ({ label }: { label: string }) => (
  <Heading style={styles.title} slotStyle={styles.titleSlot} fit={{ lines: 1 }}>
    {label}
  </Heading>
);

/** The background of a group of settings. */
export const ProfileSettingsPlate = ({ children }: { children: ReactNode }) => (
  <View style={styles.plate}>{children}</View>
);

export const ProfileSettingsDivider = () => <View style={styles.divider} />;

const styles = StyleSheet.create({
  title: { ...type.subtitle, color: colors.textMuted },
  titleSlot: { marginBottom: space.sm },
  plate: { borderRadius: radius.lg, overflow: 'hidden', backgroundColor: colors.surface },
  divider: {
    height: stroke.hair,
    marginLeft: settingsWordsLeft,
    backgroundColor: colors.hairline,
  },
});
