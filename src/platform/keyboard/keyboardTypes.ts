export type Keyboard = {
  /**
   * Tells where the on-screen keyboard begins, measured from the top of the window, now and whenever that
   * changes; null while there is none. Returns the function that ends the subscription.
   */
  subscribe(listener: (top: number | null) => void): () => void;
};
