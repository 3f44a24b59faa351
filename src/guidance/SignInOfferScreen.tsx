import { router, useFocusEffect } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMe } from '@/api/meQuery';
import { useScannerState } from '@/api/stores/scannerStore';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useSession } from '@/session/sessionStore';
import { LoginFooter } from '@/signIn/LoginFooter';
import { markLoginOfferShown, setLoginOfferActive } from '@/signIn/loginOfferStore';
import { PerkRow } from '@/signIn/PerkRow';
import { useSignInOutcome } from '@/signIn/signInOutcomeStore';
import { eventScreen, hudTask, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { guestAsks } from '@/tokens/screens';
import { creaturesFound } from './creaturesFound';
import { EventFrame } from './EventFrame';
import { toMap, useLeave } from './useLeave';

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
  const bodyHeight = guestAsks.bodyLines * lineHeight.subtitle * useFontScale();
  const creatures = creaturesFound(useMe()) ?? 0;
  const level = useScannerState()?.level;
  const leave = useLeave();

  useEffect(markLoginOfferShown, []);

  // A notification or link can open another screen over this one, and the player may sign in there.
  useFocusEffect(
    useCallback(() => {
      const goOn = () => {
        if (useSignInOutcome.getState().outcome) router.replace('/signed-in?from=offer');
        else if (useSession.getState().accountKind === 'account') toMap();
      };
      setLoginOfferActive(true);
      goOn();
      const stop = useSignInOutcome.subscribe(goOn);
      return () => {
        stop();
        setLoginOfferActive(false);
      };
    }, []),
  );

  return (
    <EventFrame
      title={t('starterKit.signIn.title')}
      footer={
        <ScreenFooter style={styles.footer}>
          <LoginFooter onNotNow={leave} />
        </ScreenFooter>
      }
    >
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
    </EventFrame>
  );
}

const styles = StyleSheet.create({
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
