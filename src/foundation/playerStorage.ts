import type { StoreApi } from 'zustand';
import { secureStore } from '@/platform/secureStore/secureStore';
import { createJsonFileStore } from './jsonFileStore';
import { writeChanges } from './keepOnPhone';
import { forgetMissed, isMissed, readOrMiss } from './missedTexts';
import { type PhoneFile, type PlayerFile, type PlayerText, playerEntries } from './storageKeys';
import { isPlayerStorageSealed } from './storageSeal';
import { SecureStoreError } from './storedText';

type PlayerKey = PlayerText | PlayerFile;
type Read<Key> = Key extends PlayerText ? string | null : unknown;
type Written<Key> = Key extends PlayerText ? string : unknown;

type PlayerEntry<Key> = {
  /** Null when there is nothing, or nothing that can be read. Never fails. */
  read(): Read<Key>;
  /** Null when there is nothing. Throws a `SecureStoreError` when the phone cannot say so. */
  demand(): Read<Key>;
  /** Throws when the phone cannot store it. */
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

/** Somebody else begins to play: `forget` drops what memory holds of the last player's entries. */
export function onNextPlayer(forget: () => void): void {
  forgetters.add(forget);
}

/** Opens what the phone keeps of its player, for code that `keepForPlayer` does not suit. */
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
 * Lets a store outlive the run: it begins with what the phone has kept of this player, every change is
 * stored, and the next player begins with what `load` makes of nothing.
 */
export function keepForPlayer<State, Key extends PlayerKey>(
  store: Pick<StoreApi<State>, 'getState' | 'setState' | 'subscribe'>,
  key: Key,
  { load, save }: { load(stored: Read<Key>): Partial<State>; save(state: State): Written<Key> },
): void {
  const entry = openPlayerEntry(key, () => store.setState(load(null as Read<Key>)));
  const take = (text: string | null) => store.setState(load((text || null) as Read<Key>));
  if (isText(key)) take(readOrMiss(key, take) ?? null);
  else store.setState(load(entry.read()));
  writeChanges(store, save, (value) => {
    // An entry that could not be read yet is not overwritten.
    if (!isMissed(key)) entry.write(value);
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
 * Somebody else begins: nothing of the last player is left, whether its code is loaded or not, but for the entry
 * that is to stay. False when the phone could not erase all of it.
 */
export function erasePlayerStorage(stays?: PlayerKey): boolean {
  for (const forget of forgetters) forget();
  let erased = true;
  for (const key of [...playerEntries.texts, ...playerEntries.files]) {
    if (key === stays) continue;
    const entry = entryOf(key);
    try {
      // A deletion takes its time, and could take with it what the next player has stored meanwhile.
      if (mayHold(entry)) entry.write(isText(key) ? '' : null);
    } catch {
      erased = false;
    }
  }
  return erased;
}
