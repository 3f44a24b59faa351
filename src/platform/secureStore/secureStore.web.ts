// Starts the simulated phone with the app, which always reads this store first.
import '../phone/phone.web';
import { phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import { checkedStore, type SecureStoreCheck } from './checkedStore';
import { changeAlone } from './tabSync.web';

const storage = phoneStorage('secure');

function failIn(...states: string[]): void {
  const { secureStore: state } = phoneState.get();
  if (states.includes(state)) throw new Error(`The secure store is in the state "${state}"`);
}

/** Behaves as expo-secure-store on Android, which hides most failures. */
const library = {
  get: (key: string) => {
    if (phoneState.get().secureStore !== 'shut') return storage.get(key);
    changeAlone(key, () => storage.delete(key));
    return null;
  },
  set: (key: string, value: string) => {
    failIn('shut');
    if (phoneState.get().secureStore === 'works') changeAlone(key, () => storage.set(key, value));
  },
  delete: (key: string) => {
    failIn('full');
    changeAlone(key, () => storage.delete(key));
  },
};

const check: SecureStoreCheck = {
  beforeUse: () => failIn('shut'),
  beforeUseAsync: async () => failIn('shut'),
  afterWrite: () => failIn('full'),
  afterWriteAsync: async () => failIn('full'),
};

export const secureStore = checkedStore(() => check, {
  get: library.get,
  set: library.set,
  getAsync: async (key) => library.get(key),
  setAsync: async (key, value) => library.set(key, value),
  deleteAsync: async (key) => library.delete(key),
});
