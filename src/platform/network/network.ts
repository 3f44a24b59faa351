import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

export type Network = {
  /** False only if the system reports that there is no connection. */
  isOnline(): boolean;
  /** Called when `isOnline` changes. Returns the unsubscribe function. */
  subscribe(listener: (online: boolean) => void): () => void;
};

const listeners = new Set<(online: boolean) => void>();
let online = true;
let watching = false;

function note(state: NetworkState): void {
  const now = state.isConnected !== false;
  if (now === online) return;
  online = now;
  for (const listener of [...listeners]) listener(online);
}

/** Subscribes to the native module on first use, once per session of the app. */
function watch(): void {
  if (watching) return;
  watching = true;
  let hasEvent = false;
  addNetworkStateListener((state) => {
    hasEvent = true;
    note(state);
  });
  // An event is newer than this response, even if the response arrives later.
  getNetworkStateAsync().then(
    (state) => hasEvent || note(state),
    () => {},
  );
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
