import { create } from 'zustand';
import { documentFile } from '@/platform/files/files';
import { keepOnPhone } from './keepOnPhone';
import { erasePlayerStorage } from './playerStorage';
import { SWEEP_COACH_KEY } from './storageKeys';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

/** Creates the store as an app start does. */
function start() {
  const useStore = create(() => ({ done: [] as unknown[], open: false }));
  keepOnPhone(useStore, SWEEP_COACH_KEY, {
    load: (stored) => ({ done: Array.isArray(stored) ? stored : [] }),
    save: ({ done }) => [...done],
  });
  return useStore;
}

test('a device setting persists across restarts and players', () => {
  const useStore = start();
  useStore.setState({ done: ['album'], open: true });
  erasePlayerStorage();
  expect(start().getState()).toEqual({ done: ['album'], open: false });
});

test('writes the file only if the stored part has changed', () => {
  const useStore = start();
  const file = documentFile(`${SWEEP_COACH_KEY}.json`);
  file.delete();
  useStore.setState({ open: true });
  expect(file.exists()).toBe(false);
  useStore.setState({ done: ['kit'] });
  expect(file.exists()).toBe(true);
});
