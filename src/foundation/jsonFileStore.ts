import { type AppFile, documentFile } from '@/platform/files/files';
import type { PhoneFile } from './storageKeys';

export type JsonFileStore = {
  /** Returns the stored value, or null if there is none. Never throws. */
  read(): unknown;
  /** Throws if the value could not be stored. The previous value is then still there. */
  write(value: unknown): void;
};

/** Returns null if the file is missing, unreadable or incomplete. */
function readValue(file: AppFile): unknown {
  try {
    return file.exists() ? JSON.parse(file.readText()) : null;
  } catch {
    return null;
  }
}

/**
 * Stores one JSON value in the documents folder. It is written to a temporary file that then
 * replaces the main one, so an interrupted write never loses the value.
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
        // Ignored: the next write replaces the main file.
      }
      return readValue(main);
    },
    write: (value) => {
      const text = JSON.stringify(value);
      if (text === undefined) throw new TypeError(`No JSON value for ${name}`);
      // After an interrupted write the temporary file may be the only copy. Save it before
      // overwriting it.
      if (readValue(fresh) !== null) takePlace();
      fresh.writeText(text);
      takePlace();
    },
  };
}
