import { appState } from '@/platform/appState/appState';

/** Acts now, and whenever the player comes back to the app. Returns the function that ends it. */
export function nowAndOnReturn(act: () => void): () => void {
  act();
  return appState.subscribe((state) => {
    if (state === 'active') act();
  });
}
