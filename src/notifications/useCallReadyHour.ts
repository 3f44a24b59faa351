import { useQuery } from '@tanstack/react-query';
import { useNotifPermissionStore } from '@/api/notifPermissionStore';
import type { WalkCallSettings } from '@/contract/profile';
import { useNotificationsStore } from './notificationsStore';
import { walkCallQueryOptions } from './walkCallQuery';

/** The hour of the walk call: the player's choice, or the default. */
export const walkCallHour = ({ hour, defaultHour }: WalkCallSettings): number =>
  hour ?? defaultHour;

/** The hour of the next walk call; null if there will be none, or if it is unknown. */
export function useCallReadyHour(): number | null {
  const allowed = useNotifPermissionStore(({ os }) => os === 'granted');
  const enabled = useNotificationsStore((notifications) => notifications.enabled) && allowed;
  const { data } = useQuery({ ...walkCallQueryOptions, enabled });
  return enabled && data?.available && data.enabled ? walkCallHour(data) : null;
}
