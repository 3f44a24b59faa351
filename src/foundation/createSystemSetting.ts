import { create } from 'zustand';

/**
 * Creates a store for a system setting of the phone. The setting counts as off until the phone has
 * reported it.
 */
export function createSystemSetting(
  ask: () => Promise<boolean>,
  follow: (listener: (on: boolean) => void) => void,
) {
  const useSetting = create(() => ({ on: false }));
  let changed = false;
  follow((on) => {
    changed = true;
    useSetting.setState({ on });
  });
  ask().then(
    (on) => {
      if (!changed) useSetting.setState({ on });
    },
    () => {},
  );
  return useSetting;
}
