import type { StoreApi } from 'zustand';
import { createJsonFileStore } from './jsonFileStore';
import type { PhoneFile } from './storageKeys';

/**
 * Lets a store outlive the run, whoever plays: it begins with what this phone has kept, and every change is
 * stored. What belongs to the player goes through `keepForPlayer`.
 */
export function keepOnPhone<State>(
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>,
  key: PhoneFile,
  { load, save }: { load(stored: unknown): Partial<State>; save(state: State): unknown },
): void {
  const file = createJsonFileStore(key);
  store.setState(load(file.read()));
  let stored = JSON.stringify(save(store.getState()));
  store.subscribe((state) => {
    const value = save(state);
    const text = JSON.stringify(value);
    if (text === stored) return;
    stored = text;
    try {
      file.write(value);
    } catch {
      // It holds for this run.
    }
  });
}
