import { queryClient } from '@/api/queryClient';
import { remindOfTideNearSea } from './lowTideReminderStore';
import { usePushSyncSignal } from './pushSyncStore';
import { useWalkCallActions } from './useWalkCallActions';
import { useWalkCallSettings, walkCallQueryOptions } from './walkCallQuery';

/**
 * Call this after the player has turned notifications on. It also turns on the walk call and, near
 * the sea, the low tide reminder.
 */
export function useNotificationsTurnedOn(request: () => Promise<boolean>): () => void {
  const shown = useWalkCallSettings();
  const { enable } = useWalkCallActions(request);
  return () => {
    // The settings may have loaded only while the system's dialog was open.
    const call = shown ?? queryClient.getQueryData(walkCallQueryOptions.queryKey);
    if (call?.available && !call.enabled) void enable();
    remindOfTideNearSea();
    usePushSyncSignal.getState().requestPushSync();
  };
}
