import { router } from 'expo-router';
import { type ComponentProps, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMe } from '@/api/meQuery';
import { useScannerState } from '@/api/stores/scannerStore';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { Text } from '@/foundation/ui/Text';
import { useLastNonNull } from '@/foundation/ui/useLastNonNull';
import type { TextKey } from '@/i18n/textKeys';
import { giftLookName, type SignInOutcome, useSignInOutcome } from '@/signIn/signInOutcomeStore';
import { useSignInFollowUp } from '@/signIn/useSignInFollowUp';
import { radius, space, summaryRowHeight } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { ChainDevice } from './ChainDevice';
import { ChainFooter } from './ChainFooter';
import { creaturesFound } from './creaturesFound';
import { EventFrame } from './EventFrame';
import { toMap, useLeave } from './useLeave';

type Key = Pick<ComponentProps<typeof ChainFooter>, 'icon' | 'mciIcon'> & { label: TextKey };

/** Button labels for interrupted actions that have one of their own. */
const pendingKeys: Record<string, Key> = {
  scanPoint: { label: 'map.sheet.button.scan', icon: 'scan' },
  openStone: { label: 'home.stone.open', mciIcon: 'diamond-stone' },
};
type From = 'offer' | 'elsewhere';
const plainKeys: Record<From, Key> = {
  offer: { label: 'starterKit.saved.next', icon: 'play' },
  elsewhere: { label: 'starterKit.saved.toMap', icon: 'play' },
};

/**
 * Other interrupted actions get a general label, because they may continue outside the map: a gift
 * continues in the pouch.
 */
const pendingKey = (action: string | null, from: From): Key =>
  action ? (pendingKeys[action] ?? plainKeys.offer) : plainKeys[from];

/** Tells a guest after sign-in that all progress is saved, and continues the interrupted action. */
export function SignedInScreen({ from }: { from: From }) {
  const [outcome] = useState(() => useSignInOutcome.getState().outcome);
  return outcome ? <SignedIn outcome={outcome} from={from} /> : <DismissToMap />;
}

function SignedIn({ outcome, from }: { outcome: SignInOutcome; from: From }) {
  const { t } = useTranslation();
  const { pendingAction, confirm } = useSignInFollowUp();
  // A notification or link can close this screen without its button.
  useEffect(() => useSignInOutcome.getState().clearOutcome, []);
  const pending = useLastNonNull(pendingAction);
  const me = useMe();
  const scanner = useScannerState();
  const creatures = outcome.merged?.creatures ?? creaturesFound(me);
  const level = outcome.merged?.level ?? scanner?.level;
  const look = giftLookName(outcome);
  const goOn = useLeave(() => {
    if (pending) router.back();
    confirm();
    if (!pending) toMap();
  });

  const { label, ...icon } = pendingKey(pending, from);
  return (
    <EventFrame
      title={t(outcome.merged ? 'starterKit.merged.title' : 'starterKit.saved.title')}
      footer={<ChainFooter label={t(label)} {...icon} onPress={goOn} />}
    >
      <ChainDevice scanner={scanner} />
      <Text style={styles.look} numberOfLines={2}>
        {look && t('starterKit.saved.look', { name: look })}
      </Text>
      <View style={styles.figures}>
        <Figure
          value={creatures}
          caption={t('starterKit.saved.creatures', { count: creatures ?? 0 })}
        />
        <Figure value={level} caption={t('starterKit.saved.level')} />
      </View>
    </EventFrame>
  );
}

function Figure({ value, caption }: { value: number | null | undefined; caption: string }) {
  return (
    <View style={styles.figure} accessible>
      <Text style={styles.value} maxFontScale={1}>
        {value}
      </Text>
      <Text style={styles.caption} numberOfLines={1} maxFontScale={1}>
        {caption}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  look: {
    ...type.caption,
    minHeight: lineHeight.caption,
    marginTop: space.sm,
    color: colors.textMuted,
    textAlign: 'center',
  },
  figures: { flexDirection: 'row', gap: space.sm, marginTop: space.lg },
  figure: {
    flex: 1,
    height: summaryRowHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  value: { ...type.counter, color: colors.text },
  caption: { ...type.caption, color: colors.textMuted },
});
