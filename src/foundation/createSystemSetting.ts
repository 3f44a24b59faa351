import { useSyncExternalStore } from 'react';

/**
 * Tracks a system setting of the phone that can be on or off. All components share one query, and
 * treat the setting as off until its result arrives.
 */
export function createSystemSetting(
  ask: () => Promise<boolean>,
  follow: (listener: (on: boolean) => void) => void,
) {
  let isOn = false;
  let watching = false;
  const listeners = new Set<() => void>();

  const set = (on: boolean) => {
    if (on === isOn) return;
    isOn = on;
    for (const listener of [...listeners]) listener();
  };
  const watch = () => {
    if (watching) return;
    watching = true;
    let changed = false;
    follow((on) => {
      changed = true;
      set(on);
    });
    ask().then(
      (on) => {
        if (!changed) set(on);
      },
      () => {},
    );
  };
  const subscribe = (listener: () => void) => {
    watch();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };

  const now = () => {
    watch();
    return isOn;
  };
  return { now, use: () => useSyncExternalStore(subscribe, () => isOn) };
}
