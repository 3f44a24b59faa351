import { phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import { changeAlone } from './oneWindow.web';
import type { SecureStore } from './secureStoreTypes';

const storage = phoneStorage('secure');

/** Fails as the phone's does, when the phone was told so. */
function opened(toStore: boolean) {
  const { secureStore: state } = phoneState.get();
  if (state === 'shut' || (toStore && state === 'full')) throw new Error(`the store is ${state}`);
  return storage;
}

const set = (key: string, value: string) => changeAlone(key, () => opened(true).set(key, value));

export const secureStore: SecureStore = {
  get: (key) => opened(false).get(key),
  set,
  getAsync: async (key) => opened(false).get(key),
  setAsync: async (key, value) => set(key, value),
  deleteAsync: async (key) => changeAlone(key, () => opened(true).delete(key)),
};
