import { remindOfTideNearSea } from './lowTideReminderStore';
import { usePushSyncSignal } from './pushSyncStore';
import { useWalkCallActions } from './useWalkCallActions';
import { useWalkCallSettings } from './walkCallQuery';

/**
 * Call this after the player has turned notifications on. It also turns on the walk call and, near
 * the sea, the low tide reminder.
 */
export function useNotificationsTurnedOn(request: () => Promise<boolean>): () => void {
  const call = useWalkCallSettings();
  const { enable } = useWalkCallActions(request);
  const callIsOff = call?.available === true && !call.enabled;
  return () => {
    if (callIsOff) void enable();
    remindOfTideNearSea();
    usePushSyncSignal.getState().requestPushSync();
  };
}
