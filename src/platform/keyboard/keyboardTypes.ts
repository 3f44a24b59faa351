export type Keyboard = {
  /**
   * Calls the listener with the keyboard's distance from the top of the window, now and after every
   * change. Null while the keyboard is closed. Returns the unsubscribe function.
   */
  subscribe(listener: (top: number | null) => void): () => void;
};
