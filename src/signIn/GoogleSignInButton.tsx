import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { phoneFont } from '@/platform/fonts/fonts';
import { radius, space, stroke } from '@/tokens/layout';
import { googleBrand } from '@/tokens/palette';
import { authScreen } from '@/tokens/screens';
import { GoogleMark } from './GoogleMark';

/** Google's sign-in button. Google's branding rules define its design. */
export function GoogleSignInButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const label = t('auth.signInGoogle');
  return (
    <Press
      instant
      label={label}
      android_ripple={{ color: googleBrand.pressed }}
      style={(pressed) => [styles.key, pressed && styles.pressed]}
      onPress={onPress}
    >
      <GoogleMark size={authScreen.googleIcon} />
      <Text style={styles.label} numberOfLines={1}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  key: {
    height: authScreen.googleHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: authScreen.googleGap,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    borderWidth: stroke.hair,
    borderColor: googleBrand.stroke,
    backgroundColor: googleBrand.fill,
    overflow: 'hidden',
  },
  pressed: { backgroundColor: googleBrand.pressed },
  label: {
    flexShrink: 1,
    fontFamily: phoneFont,
    fontSize: 14,
    fontWeight: '600',
    letterSpacing: 0.15,
    color: googleBrand.text,
  },
});
