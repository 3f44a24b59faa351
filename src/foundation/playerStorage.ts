import type { StoreApi } from 'zustand';
import { secureStore } from '@/platform/secureStore/secureStore';
import { createJsonFileStore } from './jsonFileStore';
import { writeChanges } from './keepOnPhone';
import { forgetMissed, isReadPending, readOrRetryLater } from './secureReadRetry';
import { type PhoneFile, type PlayerFile, type PlayerText, playerEntries } from './storageKeys';
import { isPlayerStorageSealed } from './storageSeal';
import { SecureStoreError } from './storedText';

type PlayerKey = PlayerText | PlayerFile;
type Read<Key> = Key extends PlayerText ? string | null : unknown;
type Written<Key> = Key extends PlayerText ? string : unknown;

type PlayerEntry<Key> = {
  /** Returns null if there is no entry or it cannot be read. Never throws. */
  read(): Read<Key>;
  /**
   * Returns null if there is no entry. Throws a `SecureStoreError` if the secure store cannot be
   * read.
   */
  demand(): Read<Key>;
  /** Throws if the value cannot be stored. */
  write(value: Written<Key>): void;
};

const isText = (key: PlayerKey): key is PlayerText =>
  playerEntries.texts.includes(key as PlayerText);

function textEntry(key: PlayerText): PlayerEntry<PlayerText> {
  const demand = () => {
    try {
      return secureStore.get(key) || null;
    } catch (error) {
      throw new SecureStoreError('reading', error);
    }
  };
  const read = () => {
    try {
      return demand();
    } catch {
      return null;
    }
  };
  return {
    read,
    demand,
    write: (text) => {
      forgetMissed(key);
      secureStore.set(key, text);
    },
  };
}

function fileEntry(key: PlayerFile): PlayerEntry<PlayerFile> {
  const { read, write } = createJsonFileStore(key as string as PhoneFile);
  return { read, demand: read, write };
}

const entryOf = (key: PlayerKey): PlayerEntry<PlayerKey> =>
  isText(key) ? textEntry(key) : fileEntry(key);

const forgetters = new Set<() => void>();

/**
 * `forget` is called when another player signs in. It must clear the last player's data from
 * memory.
 */
export function onNextPlayer(forget: () => void): void {
  forgetters.add(forget);
}

/** Opens an entry that belongs to the player, where `persistForPlayer` does not fit. */
export function openPlayerEntry<Key extends PlayerKey>(
  key: Key,
  forget: () => void,
): PlayerEntry<Key> {
  onNextPlayer(forget);
  const entry = entryOf(key) as PlayerEntry<Key>;
  return {
    ...entry,
    write: (value) => {
      if (!isPlayerStorageSealed()) entry.write(value);
    },
  };
}

/**
 * Persists a store for one player. When another player signs in, the store is reset to
 * `load(null)`.
 */
export function persistForPlayer<State, Key extends PlayerKey>(
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>,
  key: Key,
  { load, save }: { load(stored: Read<Key>): Partial<State>; save(state: State): Written<Key> },
): void {
  const entry = openPlayerEntry(key, () => store.setState(load(null as Read<Key>)));
  const take = (text: string | null) => store.setState(load((text || null) as Read<Key>));
  if (isText(key)) take(readOrRetryLater(key, take) ?? null);
  else store.setState(load(entry.read()));
  writeChanges(store, save, (value) => {
    // Never overwrite an entry that could not be read yet.
    if (!isReadPending(key)) entry.write(value);
  });
}

function mayHold(entry: PlayerEntry<PlayerKey>): boolean {
  try {
    return entry.demand() !== null;
  } catch {
    return true;
  }
}

/**
 * Erases everything that belongs to the last player, in memory and on the phone, except the entry
 * `stays`. Returns false if something could not be erased.
 */
export function erasePlayerStorage(stays?: PlayerKey): boolean {
  for (const forget of forgetters) forget();
  let erased = true;
  for (const key of [...playerEntries.texts, ...playerEntries.files]) {
    if (key === stays) continue;
    const entry = entryOf(key);
    try {
      // Overwrite instead of deleting: a deletion takes time, and could remove what the next player
      // has stored by then.
      if (mayHold(entry)) entry.write(isText(key) ? '' : null);
    } catch {
      erased = false;
    }
  }
  return erased;
}
