import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { appState } from '../appState/appState';
import { createSystemSetting } from '../createSystemSetting';

export type Network = {
  /** False only if the system reports that there is no connection. */
  isOnline(): boolean;
  /** Called when `isOnline` changes. Returns the unsubscribe function. */
  subscribe(listener: (online: boolean) => void): () => void;
};

/** After a return to the app, Android needs a moment to unblock its network. */
const unblockMs = 1000;

const hasNoConnection = ({ isConnected }: NetworkState) => isConnected === false;
const askIfOffline = async () => hasNoConnection(await getNetworkStateAsync());

const useOffline = createSystemSetting(askIfOffline, (listener) => {
  addNetworkStateListener((state) => listener(hasNoConnection(state)));
  // Android blocks the network of apps in the background, which then look offline. It does not
  // always report the end of the block.
  let check: ReturnType<typeof setTimeout> | undefined;
  appState.subscribe((state) => {
    clearTimeout(check);
    if (state !== 'active') return;
    check = setTimeout(() => askIfOffline().then(listener, () => {}), unblockMs);
  });
});

export const network: Network = {
  isOnline: () => !useOffline.getState(),
  subscribe: (listener) => useOffline.subscribe((isOffline) => listener(!isOffline)),
};
