import type { NotifPermission } from '@/api/notifPermissionStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { NOTIFICATIONS_KEY } from '@/foundation/storageKeys';
import { readStoredSwitch, writeStoredSwitch } from '@/foundation/storedSwitch';

type NotificationsSwitchState = { enabled: boolean; setEnabled: (enabled: boolean) => void };

/** The player's own switch for notifications. On, unless it was turned off. */
export const useNotificationsStore = createPhoneStore<NotificationsSwitchState>()((set) => ({
  enabled: readStoredSwitch(NOTIFICATIONS_KEY, true, (enabled) => set({ enabled })),
  setEnabled: (enabled) => {
    writeStoredSwitch(NOTIFICATIONS_KEY, enabled);
    set({ enabled });
  },
}));

/** What the profile's switch shows: on only when notifications can arrive, as far as is known. */
export const notificationsSwitchValue = (permission: NotifPermission, enabled: boolean): boolean =>
  enabled && (permission === 'granted' || permission === 'unknown');
