import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { BottomSheetShell } from '@/foundation/ui/BottomSheetShell';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { useDismissOnNavigate } from '@/foundation/ui/useDismissOnNavigate';
import { logWalk } from '@/foundation/walkLog';
import { decideLowTideOffer, useLowTideReminder } from '@/notifications/lowTideReminderStore';
import { useNotificationsStore } from '@/notifications/notificationsStore';
import { usePushSyncSignal } from '@/notifications/pushSyncStore';
import { useNotificationPermission } from '@/notifications/useNotificationPermission';
import { mapDockLayout } from '@/tokens/dock';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** Asks once, after a scan at low tide, whether to remind the player of the next ones. */
export function LowTideOfferHost() {
  const { t } = useTranslation();
  const { tabBarTop } = mapDockLayout(useSafeAreaInsets().bottom);
  const { visible, accept, notNow } = useLowTideReminderOffer();
  const inView = useIsFocused();
  useDismissOnNavigate(visible, notNow);
  // The offer waits while the player looks at another tab.
  if (!visible || !inView) return null;
  return (
    <BottomSheetShell
      title={t('lowTideOffer.title')}
      ownTitle
      onClose={notNow}
      bottomInset={tabBarTop}
      hardwareBackCloses
      logName="lowTideOffer"
    >
      <View style={styles.sheet}>
        <Heading style={styles.title}>{t('lowTideOffer.title')}</Heading>
        <Text style={styles.body}>{t('lowTideOffer.body')}</Text>
        <KeyButton label={t('lowTideOffer.accept')} onPress={accept} />
        <KeyButton variant="secondary" label={t('lowTideOffer.notNow')} onPress={notNow} />
      </View>
    </BottomSheetShell>
  );
}

/** Waits until the offer is first in the queue of map prompts. */
function useLowTideReminderOffer() {
  const { offerVisible, setChoice, dismissOffer, showOffer } = useLowTideReminder();
  const isTurn = useMapPrompt('lowTide', useIsDue());
  useEffect(() => {
    if (!isTurn) return;
    showOffer();
    logWalk('notify', 'low tide reminder offered');
  }, [isTurn, showOffer]);

  const accept = () => {
    setChoice('on');
    logWalk('notify', 'low tide reminder on');
    usePushSyncSignal.getState().requestPushSync();
  };
  const notNow = () => {
    dismissOffer();
    logWalk('notify', 'low tide reminder not now');
  };
  return { visible: offerVisible, accept, notNow };
}

function useIsDue(): boolean {
  const { choice, lowTideScanSeen } = useLowTideReminder();
  const notificationsEnabled = useNotificationsStore((notifications) => notifications.enabled);
  const { permission, refresh } = useNotificationPermission();
  const isOpen = lowTideScanSeen && choice === 'unset';
  useEffect(() => {
    if (isOpen) refresh();
  }, [isOpen, refresh]);
  return (
    decideLowTideOffer({ choice, lowTideScanSeen, notificationsEnabled, permission }) === 'offer'
  );
}

const styles = StyleSheet.create({
  sheet: { gap: space.md },
  title: { ...type.title, color: colors.text },
  body: { ...type.body, color: colors.textBody, marginBottom: space.sm },
});
