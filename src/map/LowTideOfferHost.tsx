import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMapTurn } from '@/coach/mapTurnsStore';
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

/** Asks once, after a scan at low tide, whether the player wants to hear of the next ones. */
export function LowTideOfferHost() {
  const { t } = useTranslation();
  const tide = useLowTideReminder();
  const isTurn = useMapTurn('lowTide', useIsDue());
  useEffect(() => {
    if (!isTurn) return;
    useLowTideReminder.getState().showOffer();
    logWalk('notify', 'low tide reminder offered');
  }, [isTurn]);

  const accept = () => {
    tide.setChoice('on');
    logWalk('notify', 'low tide reminder on');
    usePushSyncSignal.getState().requestPushSync();
  };
  const notNow = () => {
    tide.dismissOffer();
    logWalk('notify', 'low tide reminder not now');
  };
  return (
    <SheetModal
      visible={tide.offerVisible}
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
