import { useCallback } from 'react';
import type { WalkCallChange } from '@/contract/profile';
import { describeError, logWalk } from '@/foundation/walkLog';
import { usePushSyncSignal } from './pushSyncStore';
import { useWriteWalkCall } from './walkCallQuery';

/** What the player does about the daily call. `request` asks for the permission to notify. */
export function useWalkCallActions(request: () => Promise<boolean>) {
  const { mutateAsync } = useWriteWalkCall();

  /** Answers whether the server has taken it. */
  const write = useCallback(
    async (change: WalkCallChange): Promise<boolean> => {
      try {
        await mutateAsync(change);
        return true;
      } catch (error) {
        logWalk('push', `walk call write failed ${describeError(error)}`);
        return false;
      }
    },
    [mutateAsync],
  );

  const enable = useCallback(async () => {
    // On its way at once: the switch does not wait for the system's dialog.
    const saving = write({ enabled: true });
    const permissionGranted = await request();
    const saved = await saving;
    if (permissionGranted) usePushSyncSignal.getState().requestPushSync();
    const permission = permissionGranted ? 'granted' : 'no';
    logWalk('push', `walk call on saved=${saved} permission=${permission}`);
  }, [request, write]);

  const disable = useCallback(async () => {
    logWalk('push', `walk call off saved=${await write({ enabled: false })}`);
  }, [write]);

  return { enable, disable, write };
}
