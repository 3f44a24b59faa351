import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Heading } from '@/foundation/ui/Heading';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { GoogleSignInControls } from '@/signIn/GoogleSignInControls';
import { SignInPerks } from '@/signIn/SignInPerks';
import { keySlotSm, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

const { account } = profileScreen;

/** Shows that the album is saved, and in which account, with a sign-out button. */
export function ProfileAccountPlate({ email }: { email: string | null }) {
  const { t } = useTranslation();
  const scale = useFontScale();
  return (
    <View style={styles.plate}>
      <View style={{ height: account.textBlock * scale }}>
        <FitText style={styles.title}>{t('softAsk.profile.signedHint')}</FitText>
        <Text style={[styles.email, { height: 2 * lineHeight.caption * scale }]} numberOfLines={2}>
          {email}
        </Text>
      </View>
      <View style={styles.keySlot}>
        <GoogleSignInControls layout="profile" />
      </View>
    </View>
  );
}

/** Explains to guests why they should sign in. */
export function ProfileGuestAlbumPlate() {
  const { t } = useTranslation();
  return (
    <View style={styles.plate}>
      <Heading style={styles.title} fit={{ lines: 1 }}>
        {t('softAsk.profile.guestTitle')}
      </Heading>
      <View style={styles.perks}>
        <SignInPerks />
      </View>
      <GoogleSignInControls />
    </View>
  );
}

const styles = StyleSheet.create({
  plate: { padding: account.pad, borderRadius: radius.lg, backgroundColor: colors.surface },
  title: { ...type.subtitle, color: colors.text },
  email: { ...type.caption, color: colors.textMuted, marginTop: space.xs },
  keySlot: { height: keySlotSm, marginTop: account.keyGap },
  perks: { marginTop: space.sm },
});
