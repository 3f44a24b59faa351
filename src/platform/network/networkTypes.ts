export type Network = {
  /** False only when the phone knows that it has no connection. */
  isOnline(): boolean;
  /** Called when the answer of `isOnline` changes. Returns the function that ends the subscription. */
  subscribe(listener: (online: boolean) => void): () => void;
};
