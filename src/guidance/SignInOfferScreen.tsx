import { router } from 'expo-router';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMe } from '@/api/meQuery';
import { useScannerState } from '@/api/stores/scannerStore';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { FindHeadline } from '@/reveal/FindHeadline';
import { LoginFooter } from '@/signIn/LoginFooter';
import { markLoginOfferShown, setLoginOfferActive } from '@/signIn/loginOfferStore';
import { PerkRow } from '@/signIn/PerkRow';
import { useSignInOutcome } from '@/signIn/signInOutcomeStore';
import { eventScreen, hudTask, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { guestAsks } from '@/tokens/screens';
import { creaturesFound } from './creaturesFound';
import { useLeaveToMap } from './useLeaveToMap';

const perks = { play: 'play', friends: 'people', gift: 'gift' } as const satisfies Record<
  string,
  IconName
>;
const perkNames = Object.keys(perks) as (keyof typeof perks)[];

/**
 * Shown once per device when a guest's trial is over. Lists what the player can keep, and what
 * sign-in offers.
 */
export function SignInOfferScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const bodyHeight = guestAsks.bodyLines * lineHeight.subtitle * useFontScale();
  const creatures = creaturesFound(useMe()) ?? 0;
  const level = useScannerState()?.level;
  const leave = useLeaveToMap();

  useEffect(() => {
    markLoginOfferShown();
    setLoginOfferActive(true);
    return () => setLoginOfferActive(false);
  }, []);

  useEffect(() => {
    const goOn = () => {
      if (useSignInOutcome.getState().outcome) router.replace('/signed-in?from=offer');
    };
    goOn();
    return useSignInOutcome.subscribe(goOn);
  }, []);

  return (
    <Screen style={{ paddingTop: insets.top + eventScreen.top }}>
      <View style={styles.content}>
        <FindHeadline state="still" text={t('starterKit.signIn.title')} />
        <Text style={[styles.body, { minHeight: bodyHeight }]}>
          {creatures > 0 && level !== undefined
            ? t('starterKit.signIn.body', { creatures, level })
            : t('starterKit.signIn.bodyNoCount')}
        </Text>
        <View style={styles.perks}>
          <SharedFontSize>
            {perkNames.map((name) => (
              <PerkRow
                key={name}
                style={styles.perk}
                figure={<Icon name={perks[name]} size={hudTask.icon} color={colors.text} />}
                text={t(`loginOffer.perk.${name}`)}
              />
            ))}
          </SharedFontSize>
        </View>
      </View>
      <ScreenFooter style={styles.footer}>
        <LoginFooter onNotNow={leave} />
      </ScreenFooter>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: eventScreen.gutter },
  body: {
    ...type.subtitle,
    color: colors.textBody,
    marginTop: eventScreen.headlineGap,
    textAlign: 'center',
  },
  perks: { gap: space.sm, marginTop: space.lg },
  perk: { backgroundColor: colors.surface },
  footer: { paddingTop: eventScreen.minFooterGap, paddingHorizontal: eventScreen.gutter },
});
