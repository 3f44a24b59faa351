import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { createSystemSetting } from '../createSystemSetting';

export type Network = {
  /** False only if the system reports that there is no connection. */
  isOnline(): boolean;
  /** Called when `isOnline` changes. Returns the unsubscribe function. */
  subscribe(listener: (online: boolean) => void): () => void;
};

const hasNoConnection = ({ isConnected }: NetworkState) => isConnected === false;

const useOffline = createSystemSetting(
  async () => hasNoConnection(await getNetworkStateAsync()),
  (listener) => addNetworkStateListener((state) => listener(hasNoConnection(state))),
);

export const network: Network = {
  isOnline: () => !useOffline.getState(),
  subscribe: (listener) => useOffline.subscribe((isOffline) => listener(!isOffline)),
};
