import { router } from 'expo-router';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMe } from '@/api/meQuery';
import { useScannerState } from '@/api/stores/scannerStore';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Screen } from '@/foundation/ui/Screen';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { FindHeadline } from '@/reveal/FindHeadline';
import { LoginFooter } from '@/signIn/LoginFooter';
import { markLoginOfferShown, setLoginOfferActive } from '@/signIn/loginOfferStore';
import { useSignInOutcome } from '@/signIn/signInOutcomeStore';
import { findBottomInset } from '@/tokens/dock';
import { fit, hudTask, radius, space, summaryCellSide, summaryRowHeight } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { findScreen, guestAsks } from '@/tokens/screens';
import { useLeaveToMap } from './useLeaveToMap';

const perks = { play: 'play', friends: 'people', gift: 'gift' } as const satisfies Record<
  string,
  IconName
>;
const perkNames = Object.keys(perks) as (keyof typeof perks)[];

/** A guest's trial is over: what there is to keep, and what signing in brings. Shown once on a phone. */
export function SignInOfferScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const bodyHeight = guestAsks.bodyLines * lineHeight.subtitle * useFontScale();
  const creatures = useMe()?.progress.collection.totals.cards ?? 0;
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
    <Screen style={{ paddingTop: insets.top + findScreen.top }}>
      <View style={styles.content}>
        <FindHeadline state="still" text={t('starterKit.signIn.title')} />
        <FitWrapText
          style={styles.body}
          slotStyle={[styles.bodySlot, { height: bodyHeight }]}
          lines={guestAsks.bodyLines}
          height={bodyHeight}
          minScale={fit.minScale.text}
        >
          {creatures > 0 && level !== undefined
            ? t('starterKit.signIn.body', { creatures, level })
            : t('starterKit.signIn.bodyNoCount')}
        </FitWrapText>
        <View style={styles.perks}>
          {perkNames.map((name) => (
            <Perk key={name} icon={perks[name]} text={t(`loginOffer.perk.${name}`)} />
          ))}
        </View>
      </View>
      <View style={[styles.footer, { paddingBottom: findBottomInset(insets.bottom) }]}>
        <LoginFooter onNotNow={leave} />
      </View>
    </Screen>
  );
}

const perkLines = 2;

function Perk({ icon, text }: { icon: IconName; text: string }) {
  return (
    <View style={styles.perk}>
      <View style={styles.cell}>
        <Icon name={icon} size={hudTask.icon} color={colors.text} />
      </View>
      <FitWrapText
        style={styles.perkText}
        slotStyle={styles.perkSlot}
        lines={perkLines}
        height={summaryRowHeight}
        minScale={fit.minScale.text}
      >
        {text}
      </FitWrapText>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: findScreen.gutter },
  body: { ...type.subtitle, color: colors.textBody, textAlign: 'center' },
  bodySlot: { marginTop: findScreen.headlineGap },
  perks: { gap: space.sm, marginTop: space.lg },
  perk: {
    height: summaryRowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: findScreen.row.padX,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  cell: {
    width: summaryCellSide,
    height: summaryCellSide,
    alignItems: 'center',
    justifyContent: 'center',
  },
  perkSlot: { flex: 1 },
  perkText: { ...type.subtitle, color: colors.text },
  footer: { paddingTop: findScreen.minFooterGap, paddingHorizontal: findScreen.gutter },
});
