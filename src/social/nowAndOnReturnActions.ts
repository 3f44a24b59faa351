import { appState } from '@/platform/appState/appState';

/**
 * Calls `act` now, and whenever the app returns to the foreground. Returns a function that stops
 * this.
 */
export function runNowAndOnForeground(act: () => void): () => void {
  act();
  return appState.subscribe((state) => {
    if (state === 'active') act();
  });
}
