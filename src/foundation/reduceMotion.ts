import { useSyncExternalStore } from 'react';
import { accessibility } from '@/platform/accessibility/accessibility';

let reduced = false;
let watching = false;
const listeners = new Set<() => void>();

/** The phone is asked once for all screens, so that a later screen draws its first frame right. */
function watch(): void {
  if (watching) return;
  watching = true;
  let changed = false;
  const set = (on: boolean) => {
    if (on === reduced) return;
    reduced = on;
    for (const listener of [...listeners]) listener();
  };
  accessibility.subscribeReduceMotion((on) => {
    changed = true;
    set(on);
  });
  accessibility.isReduceMotionOn().then(
    (on) => {
      if (!changed) set(on);
    },
    () => {},
  );
}

function subscribe(listener: () => void): () => void {
  watch();
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Whether the player asked the phone for less motion. */
export const useReduceMotion = (): boolean => useSyncExternalStore(subscribe, () => reduced);
