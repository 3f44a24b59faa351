import type { HostInstance } from 'react-native';

export type Accessibility = {
  isReduceMotionOn(): Promise<boolean>;
  /** Returns the function that ends the subscription, as the next one does. */
  subscribeReduceMotion(listener: (on: boolean) => void): () => void;
  isScreenReaderOn(): Promise<boolean>;
  subscribeScreenReader(listener: (on: boolean) => void): () => void;
  /** Somebody may listen even where no screen reader is known to be on. */
  readonly mayBeHeard: boolean;
  /** How long this player needs what others need for `ms`, as set in the phone. */
  timeNeeded(ms: number): Promise<number>;
  /** Leads a screen reader to something drawn; in a browser the keyboard goes there too. */
  focus(target: () => HostInstance | null): void;
  /** Says of a key that it takes no press for now. A phone has that from the key's own properties. */
  markBlocked(key: HostInstance, blocked: boolean): void;
  /** Tells in which language the app's texts are to be read out. A phone finds out by itself. */
  setLanguage(code: string): void;
};
