import { create } from 'zustand';
import { phoneState } from '@/platform/phone/phoneState.web';
import { secureStore } from '@/platform/secureStore/secureStore';
import { erasePlayerStorage, openPlayerEntry, persistForPlayer } from './playerStorage';
import { retryPendingReads } from './secureReadRetry';
import { CLEAN_STREAK_KEY, SCAN_LAYERS_KEY } from './storageKeys';
import { sealPlayerStorage } from './storageSeal';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

/** Creates the store as an app start does. */
function start() {
  const useLayers = create<{ keys: string[] }>()(() => ({ keys: [] }));
  persistForPlayer(useLayers, SCAN_LAYERS_KEY, {
    load: (text) => ({ keys: text?.split(';') ?? [] }),
    save: ({ keys }) => keys.join(';'),
  });
  return useLayers;
}

test('persists a store across restarts, and resets it for the next player', () => {
  start().setState({ keys: ['clay', 'chalk'] });
  const useLayers = start();
  expect(useLayers.getState().keys).toEqual(['clay', 'chalk']);

  openPlayerEntry(CLEAN_STREAK_KEY, () => {}).write('3');
  expect(erasePlayerStorage()).toBe(true);
  expect(useLayers.getState().keys).toEqual([]);
  expect(start().getState().keys).toEqual([]);
  expect(secureStore.get(CLEAN_STREAK_KEY)).toBe('');

  useLayers.setState({ keys: ['sand'] });
  expect(start().getState().keys).toEqual(['sand']);
});

test('stores nothing while a player is being deleted', () => {
  const useLayers = start();
  useLayers.setState({ keys: ['clay'] });
  sealPlayerStorage(true);
  erasePlayerStorage();
  useLayers.setState({ keys: ['chalk'] });
  expect(secureStore.get(SCAN_LAYERS_KEY)).toBe('');
  erasePlayerStorage();
  sealPlayerStorage(false);

  useLayers.setState({ keys: ['chalk'] });
  expect(secureStore.get(SCAN_LAYERS_KEY)).toBe('chalk');
});

test('keeps a value in memory when it cannot be stored', () => {
  const useLayers = start();
  const full = jest.spyOn(secureStore, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  useLayers.setState({ keys: ['loam'] });
  expect(useLayers.getState().keys).toEqual(['loam']);
  full.mockRestore();
});

describe('an entry that cannot be read at first', () => {
  const startUnread = () => {
    start().setState({ keys: ['clay', 'chalk'] });
    phoneState.set({ secureStore: 'shut' });
    const useLayers = start();
    expect(useLayers.getState().keys).toEqual([]);
    phoneState.set({ secureStore: 'works' });
    return useLayers;
  };

  test('is not overwritten, and is loaded later', () => {
    const useLayers = startUnread();
    useLayers.setState({ keys: ['sand'] });
    expect(secureStore.get(SCAN_LAYERS_KEY)).toBe('clay;chalk');
    retryPendingReads();
    expect(useLayers.getState().keys).toEqual(['clay', 'chalk']);
    useLayers.setState({ keys: ['loam'] });
    expect(secureStore.get(SCAN_LAYERS_KEY)).toBe('loam');
  });

  test('is erased when another player signs in', () => {
    const useLayers = startUnread();
    erasePlayerStorage();
    retryPendingReads();
    expect(useLayers.getState().keys).toEqual([]);
    expect(secureStore.get(SCAN_LAYERS_KEY)).toBe('');
  });
});
