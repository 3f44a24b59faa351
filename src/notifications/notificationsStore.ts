import type { NotifPermission } from '@/api/notifPermissionStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { NOTIFICATIONS_KEY } from '@/foundation/storageKeys';
import { readStoredSwitch, writeStoredSwitch } from '@/foundation/storedSwitch';

type NotificationsSwitchState = { enabled: boolean; setEnabled: (enabled: boolean) => void };

/** The player's setting for notifications, on by default. */
export const useNotificationsStore = createPhoneStore<NotificationsSwitchState>()((set) => ({
  enabled: readStoredSwitch(NOTIFICATIONS_KEY, true, (enabled) => set({ enabled })),
  setEnabled: (enabled) => {
    writeStoredSwitch(NOTIFICATIONS_KEY, enabled);
    set({ enabled });
  },
}));

/** Value of the switch in the profile: off if the system is known to block notifications. */
export const notificationsSwitchValue = (permission: NotifPermission, enabled: boolean): boolean =>
  enabled && (permission === 'granted' || permission === 'unknown');
