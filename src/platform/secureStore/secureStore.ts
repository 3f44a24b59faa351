import { requireNativeModule } from 'expo';
import * as SecureStorage from 'expo-secure-store';
import { checkedStore, type SecureStoreCheck } from './checkedStore';

/** The app's own native module (`modules/phone`). */
const check = () => requireNativeModule<SecureStoreCheck>('SecureStoreCheck');

export const secureStore = checkedStore(check, {
  get: (key) => SecureStorage.getItem(key),
  set: (key, value) => SecureStorage.setItem(key, value),
  getAsync: (key) => SecureStorage.getItemAsync(key),
  setAsync: (key, value) => SecureStorage.setItemAsync(key, value),
  deleteAsync: (key) => SecureStorage.deleteItemAsync(key),
});
