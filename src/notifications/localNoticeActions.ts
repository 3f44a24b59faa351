import { describeError, logWalk } from '@/foundation/walkLog';
import * as notifications from '@/platform/notifications/notifications';
import { ensureProximityChannel, PROXIMITY_CHANNEL_ID } from './channelActions';
import { useNotificationsStore } from './notificationsStore';

let handlerReady = false;
let allowed = false;

/** Shows notifications also while the app is open. */
export function ensureForegroundNotificationHandler(): void {
  if (handlerReady) return;
  handlerReady = true;
  notifications.showWhileOpen();
}

/**
 * Never opens the permission dialog. Once granted, the permission is cached until the app restarts.
 */
async function isAllowed(): Promise<boolean> {
  if (!useNotificationsStore.getState().enabled) return false;
  try {
    allowed ||= (await notifications.getPermission()).granted;
    return allowed;
  } catch (error) {
    logWalk('notify', `permission check failed ${describeError(error)}`);
    return false;
  }
}

/** Shows a local notification. Returns false if it could not be shown; never throws. */
export async function presentLocalNotification(title: string, body: string): Promise<boolean> {
  ensureForegroundNotificationHandler();
  try {
    if (!(await isAllowed())) return false;
    await ensureProximityChannel();
    await notifications.notify({ title, body, channelId: PROXIMITY_CHANNEL_ID });
    return true;
  } catch (error) {
    logWalk('notify', `present failed ${describeError(error)}`);
    return false;
  }
}
