import { documentFile } from '@/platform/files/files';
import type { AppFile } from '@/platform/files/filesTypes';
import type { PhoneFile } from './storageKeys';

export type JsonFileStore = {
  /** The stored value; null when there is none. Never fails. */
  read(): unknown;
  /** Throws when the value could not be stored; the one before it is then still there. */
  write(value: unknown): void;
};

/** Null when the file is missing, unreadable or was cut short while it was written. */
function readValue(file: AppFile): unknown {
  try {
    return file.exists() ? JSON.parse(file.readText()) : null;
  } catch {
    return null;
  }
}

/**
 * Keeps one JSON value in the documents folder. It is written to a companion file first, which then
 * takes the place of the main one, so that a stop at any moment leaves a complete value.
 */
export function createJsonFileStore(name: PhoneFile): JsonFileStore {
  const mainName = `${name}.json`;
  const main = documentFile(mainName);
  const fresh = documentFile(`${mainName}.tmp`);

  const takePlace = () => {
    main.delete();
    fresh.rename(mainName);
  };

  return {
    read: () => {
      const value = readValue(fresh);
      if (value !== null) return value;
      try {
        fresh.delete();
      } catch {
        // The next write replaces it.
      }
      return readValue(main);
    },
    write: (value) => {
      const text = JSON.stringify(value);
      if (text === undefined) throw new TypeError(`No JSON value for ${name}`);
      // After an interrupted write the companion may be the only copy, and is about to be replaced.
      if (readValue(fresh) !== null) takePlace();
      fresh.writeText(text);
      takePlace();
    },
  };
}
