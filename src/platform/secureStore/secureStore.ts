import { requireNativeModule } from 'expo';
import * as SecureStorage from 'expo-secure-store';
import { checkedStore, type SecureStoreCheck } from './checkedStore';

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

/** The app's own native module (`modules/phone`). */
const check = () => requireNativeModule<SecureStoreCheck>('SecureStoreCheck');

export const secureStore = checkedStore(check, {
  get: (key) => SecureStorage.getItem(key),
  set: (key, value) => SecureStorage.setItem(key, value),
  getAsync: (key) => SecureStorage.getItemAsync(key),
  setAsync: (key, value) => SecureStorage.setItemAsync(key, value),
  deleteAsync: (key) => SecureStorage.deleteItemAsync(key),
});
