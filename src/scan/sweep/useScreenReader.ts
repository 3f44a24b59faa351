import { useSyncExternalStore } from 'react';
import { accessibility } from '@/platform/accessibility/accessibility';

let on = false;
let watching = false;
const listeners = new Set<() => void>();

function set(now: boolean): void {
  if (now === on) return;
  on = now;
  for (const listener of [...listeners]) listener();
}

/** Asked when the app starts: a sweep has to know in its first moment. */
export function watchScreenReader(): void {
  if (watching) return;
  watching = true;
  let changed = false;
  accessibility.subscribeScreenReader((now) => {
    changed = true;
    set(now);
  });
  accessibility.isScreenReaderOn().then(
    (now) => {
      if (!changed) set(now);
    },
    () => {},
  );
}

function subscribe(listener: () => void): () => void {
  watchScreenReader();
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useScreenReader = (): boolean => useSyncExternalStore(subscribe, () => on);
