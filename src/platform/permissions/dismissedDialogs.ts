import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface PermissionsAndroid extends TurboModule {
  shouldShowRequestPermissionRationale(permission: string): Promise<boolean>;
}

/** True after a first refusal, until there is a second one. */
async function isRefusedOnce(permission: string): Promise<boolean> {
  const android = TurboModuleRegistry.get<PermissionsAndroid>('PermissionsAndroid');
  return (await android?.shouldShowRequestPermissionRationale(permission)) ?? false;
}

/**
 * Expo takes a permission dialog that was dismissed with the back button for a refusal for good, which would lead
 * the player to the system settings. Android shows the dialog again: it stops only after a second refusal. Two
 * dismissals in a row still lead to the settings, which always work.
 */
export function correctDismissals<Answer extends { canAskAgain: boolean }>(
  permission: string,
  calls: { get: () => Promise<Answer>; request: () => Promise<Answer> },
) {
  let isDismissed = false;
  const correct = (answer: Answer): Answer =>
    isDismissed ? { ...answer, canAskAgain: true } : answer;
  return {
    getPermission: async () => correct(await calls.get()),
    requestPermission: async () => {
      const before = await calls.get();
      const isLastChance = await isRefusedOnce(permission).catch(() => true);
      const answer = await calls.request();
      isDismissed = before.canAskAgain && !isLastChance && !answer.canAskAgain;
      return correct(answer);
    },
  };
}
