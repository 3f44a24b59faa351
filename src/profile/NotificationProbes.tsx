import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ProfileSettingsHint } from '@/foundation/ui/ProfileSettingsHint';
import { ProfileSettingsRow } from '@/foundation/ui/ProfileSettingsRow';
import {
  NOTIFY_PROBE_DELAY_SEC,
  runServerPushProbe,
  type ServerProbeResult,
  scheduleNotifyProbe,
} from '@/notifications/probeActions';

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
type Props = { request: () => Promise<boolean> };

/** Sends a local notification, to test whether any arrive. */
export function PhoneProbe({ request }: Props) {
  const { t } = useTranslation();
  const [state, setState] = useState<PhoneProbeState>('idle');
  useEffect(() => {
    if (state !== 'armed') return;
    const timer = setTimeout(() => setState('idle'), sec * 1000);
    return () => clearTimeout(timer);
  }, [state]);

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
export function ServerProbe({ request }: Props) {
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
