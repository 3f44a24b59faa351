/*
 * Sends test notifications by two routes: one scheduled on this device, one requested from the
 * server. Both first prepare the foreground handler and the channel, and both turn failures into a
 * return value and a log entry, so callers need no error handling.
 */
import { accountApi } from '@/api/accountApi';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { describeError, logWalk } from '@/foundation/walkLog';
import { notify } from '@/platform/notifications/notifications';
import { ensureWorldChannel, WORLD_CHANNEL_ID } from './channelActions';
import { ensureForegroundNotificationHandler } from './localNoticeActions';

export const NOTIFY_PROBE_DELAY_SEC = 10;
const SERVER_PROBE_DELAY_SEC = NOTIFY_PROBE_DELAY_SEC;
const SERVER_PROBE_UNKNOWN_CODE = 'UNKNOWN';

export type ServerProbeResult =
  | { state: 'sent'; devices: number }
  | { state: 'offline' | 'noDevices' | 'disabled' }
  | { state: 'refused'; code: string };

/**
 * A failure to create the channel is only logged by `ensureChannel`, so the probe goes on
 * regardless.
 */
async function makeReady(): Promise<void> {
  ensureForegroundNotificationHandler();
  await ensureWorldChannel();
}

/** Schedules a local test notification. Returns false if that failed. */
export async function scheduleNotifyProbe(title: string, body: string): Promise<boolean> {
  try {
    await makeReady();
    await notify({
      title,
      body,
      channelId: WORLD_CHANNEL_ID,
      afterSeconds: NOTIFY_PROBE_DELAY_SEC,
    });
    logWalk('notify', `probe armed in ${NOTIFY_PROBE_DELAY_SEC}s`);
    // True means that the notification was accepted for scheduling, not that it has appeared.
    return true;
  } catch (error) {
    logWalk('notify', `probe failed ${describeError(error)}`);
    return false;
  }
}

/**
 * Two codes have a state of their own. Others are passed on unchanged, and null becomes "UNKNOWN".
 */
export function serverProbeRefusal(code: string | null): ServerProbeResult {
  if (code === 'NO_DEVICES') return { state: 'noDevices' };
  if (code === 'PUSH_DISABLED') return { state: 'disabled' };
  return { state: 'refused', code: code ?? SERVER_PROBE_UNKNOWN_CODE };
}

/** Requests a test notification from the server to all devices of the player. Never throws. */
export async function runServerPushProbe(): Promise<ServerProbeResult> {
  try {
    await makeReady();
    const { delivered } = await accountApi.probeServerPush(SERVER_PROBE_DELAY_SEC);
    logWalk('push', `probe sent to ${delivered} device(s)`);
    // The count is passed on as it is, so even zero devices would be reported as "sent".
    return { state: 'sent', devices: delivered };
  } catch (error) {
    if (error instanceof NetworkError) {
      logWalk('push', 'probe offline');
      return { state: 'offline' };
    }
    // Errors that did not come from the API have no code to show and end up as "refused" with
    // "UNKNOWN".
    const result = serverProbeRefusal(error instanceof ApiError ? error.code : null);
    logWalk('push', `probe refused ${result.state}`);
    return result;
  }
}
