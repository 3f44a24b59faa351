import { create } from 'zustand';

/**
 * Creates a store for something about the phone that is on or off. It counts as off until the phone
 * has reported it.
 */
export function createSystemSetting(
  ask: () => Promise<boolean>,
  follow: (listener: (on: boolean) => void) => void,
) {
  const useSetting = create(() => false);
  let hasChanged = false;
  follow((on) => {
    hasChanged = true;
    useSetting.setState(on);
  });
  // A reported change is newer than this response, even if the response arrives later.
  ask().then(
    (on) => hasChanged || useSetting.setState(on),
    () => {},
  );
  return useSetting;
}
