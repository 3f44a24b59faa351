import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { isRelaxedRangeGranted } from '@/api/relaxedRange';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import type { AdminGrant } from '@/contract/account';
import { toWireId } from '@/contract/schema';
import { ProfileSettingsHint } from '@/foundation/ui/ProfileSettingsHint';
import { ProfileSectionTitle } from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow } from '@/foundation/ui/ProfileSettingsRow';
import { ProfileSwitchRow } from '@/foundation/ui/ProfileSwitchRow';
import { Text } from '@/foundation/ui/Text';
import { useTimeout } from '@/foundation/useTimeout';
import {
  NOTIFY_PROBE_DELAY_SEC,
  runServerPushProbe,
  type ServerProbeResult,
  scheduleNotifyProbe,
} from '@/notifications/probeActions';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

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

const hintLines = 3;
const sec = NOTIFY_PROBE_DELAY_SEC;

const phoneHint = {
  idle: 'profile.notifyProbeHint',
  armed: 'profile.notifyProbeArmed',
  blocked: 'profile.notifyProbeBlocked',
  failed: 'profile.notifyProbeFailed',
} as const;
type PhoneProbeState = keyof typeof phoneHint;

/** Requests the notification permission. */
type NotificationProbesProps = { request: () => Promise<boolean> };

/** Sends a local notification, to test whether any arrive. */
function PhoneProbe({ request }: NotificationProbesProps) {
  const { t } = useTranslation();
  const [state, setState] = useState<PhoneProbeState>('idle');
  useTimeout(() => setState('idle'), state === 'armed' ? sec * 1000 : null);

  const run = async () => {
    if (!(await request())) return setState('blocked');
    setState('armed');
    const title = t('profile.notifyProbePushTitle');
    const isQueued = await scheduleNotifyProbe(title, t('profile.notifyProbePushBody'));
    if (!isQueued) setState('failed');
  };
  return (
    <ProbeRow
      label={t('profile.notifyProbe')}
      hint={t(phoneHint[state], { sec })}
      isRunning={state === 'armed'}
      onPress={() => void run()}
    />
  );
}

type ServerProbeState = ServerProbeResult | { state: 'idle' | 'waiting' };

const serverHintKey = {
  idle: 'profile.notifyProbeServerHint',
  waiting: 'profile.notifyProbeServerWaiting',
  sent: 'profile.notifyProbeServerSent',
  noDevices: 'profile.notifyProbeServerNoDevices',
  disabled: 'profile.notifyProbeServerDisabled',
  offline: 'profile.notifyProbeServerOffline',
  refused: 'profile.notifyProbeServerRefused',
} as const satisfies Record<ServerProbeState['state'], string>;

const serverProbeHint = (probe: ServerProbeState) => ({
  key: serverHintKey[probe.state],
  vars: { sec, devices: 0, code: '', ...probe },
});

/** Lets the server send a push notification, for the same test. */
function ServerProbe({ request }: NotificationProbesProps) {
  const { t } = useTranslation();
  const [probe, setProbe] = useState<ServerProbeState>({ state: 'idle' });
  const run = async () => {
    setProbe({ state: 'waiting' });
    await request();
    setProbe(await runServerPushProbe());
  };
  const hint = serverProbeHint(probe);
  return (
    <ProbeRow
      label={t('profile.notifyProbeServer')}
      hint={t(hint.key, hint.vars)}
      isRunning={probe.state === 'waiting'}
      onPress={() => void run()}
    />
  );
}

type RowProps = { label: string; hint: string; isRunning: boolean; onPress: () => void };

function ProbeRow({ label, hint, isRunning, onPress }: RowProps) {
  const { t } = useTranslation();
  return (
    <>
      <ProfileSettingsRow
        label={label}
        value={t('profile.notifyProbeDelay', { sec })}
        accessibilityHint={hint}
        disabled={isRunning}
        muted={isRunning}
        onPress={onPress}
      />
      <ProfileSettingsHint bare text={hint} lines={hintLines} />
    </>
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
