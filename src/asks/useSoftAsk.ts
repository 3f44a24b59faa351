import { queryClient } from '@/api/queryClient';
import type { WalkCallSettings } from '@/contract/profile';
import { remindOfTideNearSea } from '@/notifications/lowTideReminderStore';
import { useNotificationsStore } from '@/notifications/notificationsStore';
import { markNotifSoftAskShownHere } from '@/notifications/notifPermissionActions';
import { usePushSyncSignal } from '@/notifications/pushSyncStore';
import { walkCallHour } from '@/notifications/useCallReadyHour';
import { useNotificationPermission } from '@/notifications/useNotificationPermission';
import { walkCallQueryOptions } from '@/notifications/walkCallQuery';
import { declineSoftAsk, reportAskOutcome } from './askOutcomeActions';
import type { SoftAsk } from './softAsk';
import { takeCurrentSoftAsk, useSoftAskStore } from './softAskStore';

/** `hour`: the hour of the first walk call. */
type SoftAskAcceptResult = { granted: boolean; hour: number | null };

const refused: SoftAskAcceptResult = { granted: false, hour: null };
const USUAL_CALL_HOUR = 17;

type SoftAskController = {
  current: SoftAsk | null;
  accept: () => Promise<SoftAskAcceptResult>;
  decline: () => void;
};

export function useSoftAsk(): SoftAskController {
  const current = useSoftAskStore((asks) => asks.current);
  const { request } = useNotificationPermission();
  return { current, accept: () => acceptNotifications(request), decline: declineSoftAsk };
}

async function acceptNotifications(request: () => Promise<boolean>): Promise<SoftAskAcceptResult> {
  if (useSoftAskStore.getState().current?.kind !== 'notifications') return refused;
  takeCurrentSoftAsk();
  markNotifSoftAskShownHere();
  const granted = await request();
  const outcome = granted ? 'system_granted' : 'system_denied';
  const reported = reportAskOutcome({ kind: 'notifications', outcome });
  if (!granted) return refused;

  const { queryKey } = walkCallQueryOptions;
  void reported.then(() => queryClient.invalidateQueries({ queryKey }));
  // The player has just agreed to walk calls, so turn the app's own notification switch on.
  useNotificationsStore.getState().setEnabled(true);
  usePushSyncSignal.getState().requestPushSync();
  remindOfTideNearSea();
  return { granted, hour: grantedCallHour(queryClient.getQueryData(queryKey)) };
}

/** Null if this player gets no walk calls. */
export function grantedCallHour(settings: WalkCallSettings | undefined): number | null {
  if (!settings) return USUAL_CALL_HOUR;
  return settings.available ? walkCallHour(settings) : null;
}
