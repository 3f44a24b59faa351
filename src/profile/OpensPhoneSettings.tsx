import { useTranslation } from 'react-i18next';
import {
  ProfileSettingsRow,
  type ProfileSettingsRowProps,
} from '@/foundation/ui/ProfileSettingsRow';
import { links } from '@/platform/links/links';

/** A setting that can only be changed in the system settings. */
export function OpensPhoneSettings(row: Pick<ProfileSettingsRowProps, 'label' | 'icon'>) {
  const { t } = useTranslation();
  return (
    <ProfileSettingsRow
      {...row}
      accessibilityHint={t('profile.openSystemSettings')}
      onPress={() => void links.openAppSettings().catch(() => {})}
      sign="chevron-forward"
    />
  );
}
