import { CLEAN_STREAK_KEY } from '@/foundation/storageKeys';

jest.mock('@/platform/secureStore/secureStore');

function start(stored?: string) {
  let store!: typeof import('./cleanReadoutStore').useCleanReadoutStore;
  let storage!: typeof import('@/platform/secureStore/secureStore').secureStore;
  jest.isolateModules(() => {
    storage = require('@/platform/secureStore/secureStore').secureStore;
    if (stored !== undefined) storage.set(CLEAN_STREAK_KEY, stored);
    store = require('./cleanReadoutStore').useCleanReadoutStore;
  });
  return { streak: () => store.getState().streak, note: store.getState().noteScanResult, storage };
}

test.each([
  [undefined, 0],
  ['3', 3],
  ['abc', 0],
  ['-2', 0],
])('reads a stored %p as a streak of %p', (stored, streak) =>
  expect(start(stored).streak()).toBe(streak),
);

test('extends the streak after a clean readout, and resets it after any other', () => {
  const { streak, note, storage } = start('3');
  note(true);
  expect([streak(), storage.get(CLEAN_STREAK_KEY)]).toEqual([4, '4']);
  note(false);
  expect([streak(), storage.get(CLEAN_STREAK_KEY)]).toEqual([0, '0']);
});
