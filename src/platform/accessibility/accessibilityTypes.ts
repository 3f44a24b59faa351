export type Accessibility = {
  isReduceMotionOn(): Promise<boolean>;
  /** Returns the function that ends the subscription, as the next one does. */
  subscribeReduceMotion(listener: (on: boolean) => void): () => void;
  isScreenReaderOn(): Promise<boolean>;
  subscribeScreenReader(listener: (on: boolean) => void): () => void;
  /** Spoken by the screen reader, when it is on. */
  announce(text: string): void;
  /** Tells in which language the app's texts are to be read out. A phone finds out by itself. */
  setLanguage(code: string): void;
};
