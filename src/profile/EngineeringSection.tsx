import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { isRelaxedRangeGranted } from '@/api/relaxedRange';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import type { AdminGrant } from '@/contract/account';
import { toWireId } from '@/contract/schema';
import { ProfileSettingsHint } from '@/foundation/ui/ProfileSettingsHint';
import { ProfileSectionTitle } from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSwitchRow } from '@/foundation/ui/ProfileSwitchRow';
import { Text } from '@/foundation/ui/Text';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { PhoneProbe, ServerProbe } from './NotificationProbes';

type Props = {
  admin: AdminGrant;
  userId: string | null;
  /** Requests the notification permission if it can still be granted. */
  requestNotifications: () => Promise<boolean>;
};

/** Test tools for administrators. */
export function EngineeringSection({ admin, userId, requestNotifications }: Props) {
  const { t } = useTranslation();
  const reach = useRelaxedRangeStore();
  const fastScan = useFastScanStore();
  return (
    <View style={styles.section}>
      <ProfileSectionTitle label={t('profile.adminSection')} />
      <View style={styles.rows}>
        {isRelaxedRangeGranted(admin.scanRangeRadiusM) && (
          <>
            <ProfileSwitchRow
              label={t('profile.extendedReach')}
              value={reach.enabled}
              onChange={reach.setEnabled}
            />
            <ProfileSettingsHint bare text={t('profile.extendedReachHint')} />
          </>
        )}
        <ProfileSwitchRow
          label={t('profile.fastScan')}
          value={fastScan.enabled}
          onChange={fastScan.setEnabled}
        />
        <ProfileSettingsHint bare text={t('profile.fastScanHint')} />
        <PhoneProbe request={requestNotifications} />
        <ServerProbe request={requestNotifications} />
        <Text style={styles.id} selectable>
          {userId && t('profile.userId', { id: toWireId(userId) })}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {
    paddingTop: space.lg,
    borderTopWidth: stroke.hair,
    borderTopColor: colors.hairline,
  },
  rows: {
    paddingLeft: space.md,
    borderLeftWidth: stroke.strong,
    borderLeftColor: colors.borderStrong,
  },
  id: { ...type.caption, color: colors.textMuted },
});
