import type { WalkCallChange } from '@/contract/profile';
import { describeError, logWalk } from '@/foundation/walkLog';
import { usePushSyncSignal } from './pushSyncStore';
import { useWalkCallSettings, useWriteWalkCall } from './walkCallQuery';

/**
 * Changes the settings of the walk call. The results contain whether the server has saved them.
 * `request` asks for the notification permission.
 */
export function useWalkCallActions(request: () => Promise<boolean>) {
  const { mutateAsync } = useWriteWalkCall();
  const isOn = useWalkCallSettings()?.enabled;

  const write = async (change: WalkCallChange): Promise<boolean> => {
    try {
      await mutateAsync(change);
      return true;
    } catch (error) {
      logWalk('push', `walk call write failed ${describeError(error)}`);
      return false;
    }
  };

  const enable = async (hour?: number) => {
    // Starts before the system's dialog opens, so that the switch reacts immediately.
    const saving = write({ enabled: true, hour });
    const permissionGranted = await request();
    const saved = await saving;
    if (permissionGranted) usePushSyncSignal.getState().requestPushSync();
    const permission = permissionGranted ? 'granted' : 'no';
    logWalk('push', `walk call on saved=${saved} permission=${permission}`);
    return { saved, permissionGranted };
  };

  const disable = async () => {
    const saved = await write({ enabled: false });
    logWalk('push', `walk call off saved=${saved}`);
    return saved;
  };

  const setHour = async (hour: number) => isOn !== undefined && write({ enabled: isOn, hour });

  return { enable, disable, setHour };
}
