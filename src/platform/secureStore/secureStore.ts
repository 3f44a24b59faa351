import * as SecureStorage from 'expo-secure-store';
import type { SecureStore } from './secureStoreTypes';

export const secureStore: SecureStore = {
  get: (key) => SecureStorage.getItem(key),
  set: (key, value) => SecureStorage.setItem(key, value),
  getAsync: (key) => SecureStorage.getItemAsync(key),
  setAsync: (key, value) => SecureStorage.setItemAsync(key, value),
  deleteAsync: (key) => SecureStorage.deleteItemAsync(key),
};
