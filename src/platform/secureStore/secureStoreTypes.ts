/**
 * Texts under keys, encrypted by the phone. Every call throws (or rejects) when the storage fails;
 * a key that was never written reads as null.
 */
export type SecureStore = {
  get(key: string): string | null;
  set(key: string, value: string): void;
  getAsync(key: string): Promise<string | null>;
  setAsync(key: string, value: string): Promise<void>;
  deleteAsync(key: string): Promise<void>;
};
