import { phoneStorage } from '../phone/phoneStorage.web';
import type { SecureStore } from './secureStoreTypes';

const storage = phoneStorage('secure');

export const secureStore: SecureStore = {
  get: (key) => storage.get(key),
  set: (key, value) => storage.set(key, value),
  getAsync: async (key) => storage.get(key),
  setAsync: async (key, value) => storage.set(key, value),
  deleteAsync: async (key) => storage.delete(key),
};
