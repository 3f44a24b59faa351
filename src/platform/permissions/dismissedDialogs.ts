import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface PermissionsAndroid extends TurboModule {
  shouldShowRequestPermissionRationale(permission: string): Promise<boolean>;
}

/** True after the first refusal, false after the second. */
async function isRefusedOnce(permission: string): Promise<boolean> {
  const android = TurboModuleRegistry.get<PermissionsAndroid>('PermissionsAndroid');
  return (await android?.shouldShowRequestPermissionRationale(permission)) ?? false;
}

/**
 * Expo reports a permission dialog that was dismissed with the back button as refused for good,
 * which would send the player to the system settings. Android still shows the dialog again, until a
 * second refusal. Two dismissals in a row still lead to the settings, which always work.
 */
export function correctDismissals<Answer extends { canAskAgain: boolean }>(
  permission: string,
  calls: { get: () => Promise<Answer>; request: () => Promise<Answer> },
) {
  let isDismissed = false;
  const correct = (answer: Answer): Answer =>
    isDismissed ? { ...answer, canAskAgain: true } : answer;
  const request = async () => {
    const before = await calls.get();
    const isLastChance = await isRefusedOnce(permission).catch(() => true);
    const answer = await calls.request();
    isDismissed = before.canAskAgain && !isLastChance && !answer.canAskAgain;
    return correct(answer);
  };
  let pending: Promise<Answer> | undefined;
  return {
    getPermission: async () => correct(await calls.get()),
    requestPermission: () => {
      // After a double tap, Expo would open a second dialog as soon as the first one closes.
      pending ??= request().finally(() => {
        pending = undefined;
      });
      return pending;
    },
  };
}
