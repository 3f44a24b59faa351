import { useCallback } from 'react';
import { remindOfTideNearSea } from './lowTideReminderStore';
import { usePushSyncSignal } from './pushSyncStore';
import { useWalkCallActions } from './useWalkCallActions';
import { useWalkCallSettings } from './walkCallQuery';

/** What follows when the player turns notifications on: whoever wants to hear of the game is called, too. */
export function useNotificationsTurnedOn(request: () => Promise<boolean>): () => void {
  const call = useWalkCallSettings();
  const { enable } = useWalkCallActions(request);
  const callIsOff = call?.available === true && !call.enabled;
  return useCallback(() => {
    if (callIsOff) void enable();
    remindOfTideNearSea();
    usePushSyncSignal.getState().requestPushSync();
  }, [callIsOff, enable]);
}
