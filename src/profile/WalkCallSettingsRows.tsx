import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { NotifPermission } from '@/api/notifPermissionStore';
import { ProfileSettingsHint } from '@/foundation/ui/ProfileSettingsHint';
import { ProfileSettingsDivider } from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow } from '@/foundation/ui/ProfileSettingsRow';
import { ProfileSwitchRow } from '@/foundation/ui/ProfileSwitchRow';
import { walkCallHour } from '@/notifications/useCallReadyHour';
import { useWalkCallActions } from '@/notifications/useWalkCallActions';
import { useWalkCallAsk } from '@/notifications/walkCallAskStore';
import { useWalkCallSettings } from '@/notifications/walkCallQuery';
import { homeCall } from '@/tokens/screens';
import { OpensPhoneSettings } from './OpensPhoneSettings';
import { WalkCallHourSheet } from './WalkCallHourSheet';

type Props = {
  permission: NotifPermission;
  /** The notification switch appears as on. */
  notifySwitchOn: boolean;
  request: () => Promise<boolean>;
};

export function WalkCallSettingsRows({ permission, notifySwitchOn, request }: Props) {
  const { t } = useTranslation();
  const settings = useWalkCallSettings();
  const { enable, disable, setHour } = useWalkCallActions(request);
  const [choosing, setChoosing] = useState(false);
  const change = (on: boolean) => {
    useWalkCallAsk.getState().settle();
    void (on ? enable() : disable());
  };
  if (settings && !settings.available) return null;

  const blocked = permission === 'blocked';
  const isOn = settings?.enabled === true && notifySwitchOn && !blocked;
  const hour = settings && walkCallHour(settings);
  const hint = t('call.profile.hint');
  const blockedHint = t('profile.notificationsBlocked');
  return (
    <>
      <ProfileSettingsDivider />
      {blocked ? (
        <OpensPhoneSettings icon="walk-outline" label={t('call.profile.label')} />
      ) : (
        <ProfileSwitchRow
          icon="walk-outline"
          label={t('call.profile.label')}
          value={isOn}
          disabled={settings === null}
          onChange={change}
        />
      )}
      <ProfileSettingsHint
        text={blocked ? blockedHint : hint}
        variants={[hint, blockedHint]}
        lines={homeCall.profileHintLines}
      />
      <ProfileSettingsDivider />
      <ProfileSettingsRow
        inset
        muted={!isOn}
        disabled={!isOn}
        label={t('call.profile.hour')}
        value={
          hour === null ? t('call.profile.hourUnknown') : t('call.profile.hourValue', { hour })
        }
        onPress={() => setChoosing(true)}
        sign="chevron-down"
      />
      {settings && hour !== null && (
        <WalkCallHourSheet
          visible={choosing}
          hour={hour}
          minHour={settings.minHour}
          maxHour={settings.maxHour}
          onSelect={(chosen) => {
            // The default appears selected although it is not saved.
            if (chosen !== settings.hour) void setHour(chosen);
          }}
          onClose={() => setChoosing(false)}
        />
      )}
    </>
  );
}
