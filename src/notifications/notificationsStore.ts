import type { NotifPermission } from '@/api/notifPermissionStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { NOTIFICATIONS_KEY } from '@/foundation/storageKeys';
import { type StoredSwitch, storedSwitch } from '@/foundation/storedSwitch';

type NotificationsSwitchState = StoredSwitch;

/** The player's setting for notifications, on by default. */
export const useNotificationsStore = createPhoneStore<NotificationsSwitchState>()((set) =>
  storedSwitch(NOTIFICATIONS_KEY, true, set),
);

/** Value of the switch in the profile: off if the system is known to block notifications. */
export const notificationsSwitchValue = (permission: NotifPermission, enabled: boolean): boolean =>
  enabled && (permission === 'granted' || permission === 'unknown');
