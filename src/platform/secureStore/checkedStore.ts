import type { SecureStore } from './secureStore';

/** Each call throws (or rejects) if the device's key store or disk fails. */
export type SecureStoreCheck = {
  beforeUse(): void;
  beforeUseAsync(): Promise<void>;
  afterWrite(): void;
  afterWriteAsync(): Promise<void>;
};

/**
 * expo-secure-store hides failures: if the key store fails, it deletes the entry and returns null.
 * A check before each call throws instead, and the entry stays.
 */
export const checkedStore = (check: () => SecureStoreCheck, library: SecureStore): SecureStore => ({
  get: (key) => {
    check().beforeUse();
    return library.get(key);
  },
  set: (key, value) => {
    check().beforeUse();
    library.set(key, value);
    check().afterWrite();
  },
  getAsync: async (key) => {
    await check().beforeUseAsync();
    return library.getAsync(key);
  },
  setAsync: async (key, value) => {
    await check().beforeUseAsync();
    await library.setAsync(key, value);
    await check().afterWriteAsync();
  },
  // Deleting needs no encryption key, and the library reports its failures.
  deleteAsync: library.deleteAsync,
});
