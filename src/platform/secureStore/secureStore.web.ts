import { phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import type { SecureStore } from './secureStoreTypes';

const storage = phoneStorage('secure');

/** Fails as the phone's does, when the phone was told so. */
function opened(toStore: boolean) {
  const { secureStore: state } = phoneState.get();
  if (state === 'shut' || (toStore && state === 'full')) throw new Error(`the store is ${state}`);
  return storage;
}

export const secureStore: SecureStore = {
  get: (key) => opened(false).get(key),
  set: (key, value) => opened(true).set(key, value),
  getAsync: async (key) => opened(false).get(key),
  setAsync: async (key, value) => opened(true).set(key, value),
  deleteAsync: async (key) => opened(true).delete(key),
};
