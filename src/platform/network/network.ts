import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import type { Network } from './networkTypes';

const listeners = new Set<(online: boolean) => void>();
let online = true;
let watching = false;

function note(state: NetworkState): void {
  const now = state.isConnected !== false;
  if (now === online) return;
  online = now;
  for (const listener of [...listeners]) listener(online);
}

/** One native subscription serves the whole run, opened at the first question. */
function watch(): void {
  if (watching) return;
  watching = true;
  addNetworkStateListener(note);
  getNetworkStateAsync().then(note, () => {});
}

export const network: Network = {
  isOnline: () => {
    watch();
    return online;
  },
  subscribe: (listener) => {
    watch();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
