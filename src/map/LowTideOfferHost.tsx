import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { logWalk } from '@/foundation/walkLog';
import { decideLowTideOffer, useLowTideReminder } from '@/notifications/lowTideReminderStore';
import { useNotificationsStore } from '@/notifications/notificationsStore';
import { usePushSyncSignal } from '@/notifications/pushSyncStore';
import { useNotificationPermission } from '@/notifications/useNotificationPermission';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** Asks once, after a scan at low tide, whether to remind the player of the next ones. */
export function LowTideOfferHost() {
  const { t } = useTranslation();
  const { visible, accept, notNow } = useLowTideReminderOffer();
  return (
    <SheetModal
      visible={visible}
      title={t('lowTideOffer.title')}
      ownTitle
      logName="lowTideOffer"
      onDismiss={notNow}
    >
      {(close) => (
        <View style={styles.sheet}>
          <Heading style={styles.title}>{t('lowTideOffer.title')}</Heading>
          <Text style={styles.body}>{t('lowTideOffer.body')}</Text>
          <KeyButton label={t('lowTideOffer.accept')} onPress={accept} />
          <KeyButton variant="secondary" label={t('lowTideOffer.notNow')} onPress={close} />
        </View>
      )}
    </SheetModal>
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
