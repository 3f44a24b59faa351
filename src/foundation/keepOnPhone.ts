import type { StoreApi } from 'zustand';
import { createJsonFileStore } from './jsonFileStore';
import type { PhoneFile } from './storageKeys';

type Store<State> = Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>;

/** Calls `write` whenever the value returned by `save` has changed. */
export function writeChanges<State, Value>(
  store: Store<State>,
  save: (state: State) => Value,
  write: (value: Value) => void,
): void {
  let written = JSON.stringify(save(store.getState()));
  store.subscribe((state) => {
    const value = save(state);
    const text = JSON.stringify(value);
    if (text === written) return;
    written = text;
    try {
      write(value);
    } catch {
      // The value could not be stored. It stays in memory, and the next change tries again.
    }
  });
}

/**
 * Persists a store for this device, for all players. Use `persistForPlayer` for data that belongs
 * to one player.
 */
export function keepOnPhone<State>(
  store: Store<State>,
  key: PhoneFile,
  { load, save }: { load(stored: unknown): Partial<State>; save(state: State): unknown },
): void {
  const file = createJsonFileStore(key);
  store.setState(load(file.read()));
  writeChanges(store, save, file.write);
}
