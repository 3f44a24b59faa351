import { useQuery } from '@tanstack/react-query';
import { useNotifPermissionStore } from '@/api/notifPermissionStore';
import type { WalkCallSettings } from '@/contract/profile';
import { useNotificationsStore } from './notificationsStore';
import { walkCallQueryOptions } from './walkCallQuery';

/** The hour of the evening call: the player's own, or the usual one. */
export const walkCallHour = ({ hour, defaultHour }: WalkCallSettings): number =>
  hour ?? defaultHour;

/** When the player will be called for a walk; null when no call will come, or none is known of. */
export function useCallReadyHour(): number | null {
  const allowed = useNotifPermissionStore(({ os }) => os === 'granted');
  const enabled = useNotificationsStore((notifications) => notifications.enabled) && allowed;
  const { data } = useQuery({ ...walkCallQueryOptions, enabled });
  return enabled && data?.available && data.enabled ? walkCallHour(data) : null;
}
