import { describeError, logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import * as notifications from '@/platform/notifications/notifications';
import { useNotificationsStore } from './notificationsStore';

const channelId = 'proximity';

let handlerReady = false;
let allowed = false;
let channelReady = false;

/** From now on notices also show while the app is open. */
export function ensureForegroundNotificationHandler(): void {
  if (handlerReady) return;
  handlerReady = true;
  notifications.showWhileOpen();
}

/** Never asks the player. An answer that allows it holds for this run. */
async function isAllowed(): Promise<boolean> {
  if (!useNotificationsStore.getState().enabled) return false;
  allowed ||= (await notifications.getPermission()).granted;
  return allowed;
}

async function makeChannel(): Promise<void> {
  if (channelReady) return;
  channelReady = true;
  try {
    const name = i18n.t('proximity.channelName');
    await notifications.setChannel({ id: channelId, name, vibrationMs: [0, 180] });
  } catch (error) {
    channelReady = false;
    logWalk('notify', `channel failed ${describeError(error)}`);
  }
}

/** Shows a notice of the phone. Answers whether the phone took it; never fails. */
export async function presentLocalNotification(title: string, body: string): Promise<boolean> {
  ensureForegroundNotificationHandler();
  try {
    if (!(await isAllowed())) return false;
    await makeChannel();
    await notifications.notify({ title, body, channelId });
    return true;
  } catch (error) {
    logWalk('notify', `present failed ${describeError(error)}`);
    return false;
  }
}
