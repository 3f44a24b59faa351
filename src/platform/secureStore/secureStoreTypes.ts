/**
 * Texts under keys, encrypted by the phone. Every call throws (or rejects) when the storage fails;
 * a key that was never written reads as null.
 */
export type SecureStore<Key extends string = string> = {
  get(key: Key): string | null;
  set(key: Key, value: string): void;
  getAsync(key: Key): Promise<string | null>;
  setAsync(key: Key, value: string): Promise<void>;
  deleteAsync(key: Key): Promise<void>;
};
