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
import type { NotificationPermission } from '@/platform/notifications/notifications';
import * as notifications from '@/platform/notifications/notifications';

const softAskMark = createJsonFileStore(NOTIF_SOFT_ASK_SHOWN_KEY);

let askedThisRun = false;
let probing = false;

/**
 * Some phones report `canAskAgain: false` even before the first request. So a refusal counts as
 * final only after the app has asked in this session.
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

/** Reads the permission and updates the store that the whole app uses. */
export const readNotifPermission = async () => share(await notifications.getPermission());

/** Opens the system's permission dialog, if Android still allows it. */
export async function askNotifPermission(): Promise<NotifPermission> {
  const reading = await notifications.requestPermission();
  askedThisRun = true;
  return share(reading);
}

/**
 * Reads the permission now and whenever the player returns to the app. API requests report it to
 * the server.
 */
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

/** Stores that this device has shown the app's own question about notifications. */
export function markNotifSoftAskShownHere(): void {
  setNotifPromptedHere(true);
  try {
    softAskMark.write(true);
  } catch (error) {
    logWalk('push', `soft ask mark not saved ${String(error).slice(0, 80)}`);
  }
}
