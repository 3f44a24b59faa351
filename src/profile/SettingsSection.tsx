import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { useDeviceSoundStore } from '@/foundation/deviceSoundStore';
import { ProfileSettingsHint } from '@/foundation/ui/ProfileSettingsHint';
import {
  ProfileSectionTitle,
  ProfileSettingsDivider,
  ProfileSettingsPlate,
} from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow } from '@/foundation/ui/ProfileSettingsRow';
import { ProfileSwitchRow } from '@/foundation/ui/ProfileSwitchRow';
import { useLang } from '@/i18n/localeStore';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';
import {
  notificationsSwitchValue,
  useNotificationsStore,
} from '@/notifications/notificationsStore';
import { usePushSyncSignal } from '@/notifications/pushSyncStore';
import type { useNotificationPermission } from '@/notifications/useNotificationPermission';
import { useNotificationsTurnedOn } from '@/notifications/useNotificationsTurnedOn';
import { LanguageSheet, languageLabel } from './LanguageSheet';
import { OpensPhoneSettings } from './OpensPhoneSettings';
import { WalkCallSettingsRows } from './WalkCallSettingsRows';

const hintLines = 3;

type Notifications = ReturnType<typeof useNotificationPermission>;

export function SettingsSection({ notifications }: { notifications: Notifications }) {
  const { t } = useTranslation();
  const sound = useDeviceSoundStore();
  return (
    <View>
      <ProfileSectionTitle label={t('profile.settingsSection')} />
      <ProfileSettingsPlate>
        <LanguageRow />
        <ProfileSettingsDivider />
        <NotificationRows {...notifications} />
        <ProfileSettingsDivider />
        <ProfileSwitchRow
          icon="volume-high-outline"
          label={t('profile.deviceSound')}
          value={sound.enabled}
          onChange={sound.setEnabled}
        />
        <ProfileSettingsHint text={t('profile.deviceSoundHint')} />
      </ProfileSettingsPlate>
    </View>
  );
}

function LanguageRow() {
  const { t } = useTranslation();
  const lang = useLang();
  const [choosing, setChoosing] = useState(false);
  return (
    <>
      <ProfileSettingsRow
        icon="language-outline"
        label={t('profile.language')}
        value={t(languageLabel[lang])}
        accessibilityHint={t('profile.languageSelectHint')}
        onPress={() => setChoosing(true)}
        sign="chevron-down"
      />
      <LanguageSheet visible={choosing} onClose={() => setChoosing(false)} />
    </>
  );
}

/** The notification permission, and a switch for each kind of notification. */
function NotificationRows({ permission, request }: Notifications) {
  const { t } = useTranslation();
  const { enabled, setEnabled } = useNotificationsStore();
  const turnedOn = useNotificationsTurnedOn(request);
  const tide = useLowTideReminder();

  const isOn = notificationsSwitchValue(permission, enabled);
  const change = async (on: boolean) => {
    if (!on) return setEnabled(false);
    if (permission !== 'granted' && !(await request())) return;
    setEnabled(true);
    turnedOn();
  };
  const hint = t('profile.notificationsHint');
  const blockedHint = t('profile.notificationsBlocked');
  const isBlocked = permission === 'blocked';
  return (
    <>
      {isBlocked ? (
        <OpensPhoneSettings icon="notifications-outline" label={t('profile.notifications')} />
      ) : (
        <ProfileSwitchRow
          icon="notifications-outline"
          label={t('profile.notifications')}
          value={isOn}
          onChange={(on) => void change(on)}
        />
      )}
      <ProfileSettingsHint
        text={isBlocked ? blockedHint : hint}
        variants={[hint, blockedHint]}
        lines={hintLines}
      />
      <WalkCallSettingsRows permission={permission} notifySwitchOn={isOn} request={request} />
      <ProfileSettingsDivider />
      <ProfileSwitchRow
        icon="water-outline"
        label={t('profile.lowTideReminder')}
        value={isOn && tide.choice === 'on'}
        disabled={!isOn}
        onChange={(on) => {
          tide.setChoice(on ? 'on' : 'off');
          usePushSyncSignal.getState().requestPushSync();
        }}
      />
    </>
  );
}
