export type Network = {
  /** False only if the system reports that there is no connection. */
  isOnline(): boolean;
  /** Called when `isOnline` changes. Returns the unsubscribe function. */
  subscribe(listener: (online: boolean) => void): () => void;
};
