/**
 * Texts that the device encrypts. Every call throws (or rejects) if the storage fails; a missing
 * key returns null.
 */
export type SecureStore<Key extends string = string> = {
  get(key: Key): string | null;
  set(key: Key, value: string): void;
  getAsync(key: Key): Promise<string | null>;
  setAsync(key: Key, value: string): Promise<void>;
  deleteAsync(key: Key): Promise<void>;
};
