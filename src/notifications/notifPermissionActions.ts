import {
  type NotifPermission,
  setNotifPromptedHere,
  setOsNotifPermission,
  settleNotifPermissionUnknown,
} from '@/api/notifPermissionStore';
import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { NOTIF_SOFT_ASK_SHOWN_KEY } from '@/foundation/storageKeys';
import { logWalk } from '@/foundation/walkLog';
import { appState } from '@/platform/appState/appState';
import * as notifications from '@/platform/notifications/notifications';
import type { NotificationPermission } from '@/platform/notifications/notificationsTypes';

const softAskMark = createJsonFileStore(NOTIF_SOFT_ASK_SHOWN_KEY);

let askedThisRun = false;
let probing = false;

/**
 * What the phone's answer means. "It will not ask again" also holds before the very first ask on some
 * phones, so a refusal counts as final only after the app has asked in this run.
 */
export function classifyPermission(
  { granted, canAskAgain }: NotificationPermission,
  askedHere = true,
): NotifPermission {
  if (granted) return 'granted';
  return askedHere && !canAskAgain ? 'blocked' : 'undetermined';
}

export const notificationAskedThisRun = (): boolean => askedThisRun;

function share(reading: NotificationPermission): NotifPermission {
  const permission = classifyPermission(reading, askedThisRun);
  setOsNotifPermission(permission);
  return permission;
}

/** Reads the permission and lets the whole app know. */
export const readNotifPermission = async () => share(await notifications.getPermission());

/** Opens the system's dialog, when the phone still shows it. */
export async function askNotifPermission(): Promise<NotifPermission> {
  const reading = await notifications.requestPermission();
  askedThisRun = true;
  return share(reading);
}

/** Reads the permission now and at every return to the app. Requests tell the server of it. */
export function startNotifPermissionProbe(): void {
  if (probing) return;
  probing = true;
  setNotifPromptedHere(softAskMark.read() === true);
  const probe = () => readNotifPermission().catch(settleNotifPermissionUnknown);
  void probe();
  appState.subscribe((state) => {
    if (state === 'active') void probe();
  });
}

/** The app's own ask was shown on this phone. */
export function markNotifSoftAskShownHere(): void {
  setNotifPromptedHere(true);
  try {
    softAskMark.write(true);
  } catch (error) {
    logWalk('push', `soft ask mark not saved ${String(error).slice(0, 80)}`);
  }
}
