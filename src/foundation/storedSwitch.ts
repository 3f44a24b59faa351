import { secureStore } from '@/platform/secureStore/secureStore';

/** A switch kept over restarts. `initial` stands for anything but a stored "on" or "off". */
export function readStoredSwitch(key: string, initial: boolean): boolean {
  try {
    const text = secureStore.get(key);
    return text === 'on' || (text !== 'off' && initial);
  } catch {
    return initial;
  }
}

export function writeStoredSwitch(key: string, on: boolean): void {
  try {
    secureStore.set(key, on ? 'on' : 'off');
  } catch {
    // The choice holds for this run.
  }
}
