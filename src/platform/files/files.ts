import Constants from 'expo-constants';
import { Directory, File, Paths } from 'expo-file-system';

/** A small text file (UTF-8) with synchronous calls. Every call may throw. */
export type AppFile = {
  exists(): boolean;
  /** Length in bytes; 0 if there is no such file. */
  size(): number;
  /** Throws if there is no such file. */
  readText(): string;
  /** Creates or overwrites the file. */
  writeText(text: string): void;
  /** Creates the file if it does not exist. */
  appendText(text: string): void;
  /** Does nothing if there is no such file. */
  delete(): void;
  /**
   * Keeps the file in its folder. Throws if the new name is taken. This object still refers to the
   * old name.
   */
  rename(newName: string): void;
};

export type AppFolder = {
  uri: string;
  file(name: string): AppFile;
};

function fileIn(folder: Directory, name: string): AppFile {
  // A `File` object changes its path when it is renamed, so create a new one for each call.
  const file = () => new File(folder, name);
  // In shared storage, the library cannot write to a file that does not exist yet.
  const fileToWrite = () => {
    if (!file().exists) folder.createFile(name, null);
    return file();
  };
  return {
    exists: () => file().exists,
    size: () => (file().exists ? file().size : 0),
    readText: () => file().textSync(),
    writeText: (text) => fileToWrite().writeSync(text),
    appendText: (text) => fileToWrite().writeSync(text, { append: true }),
    delete: () => {
      const doomed = file();
      if (doomed.exists) doomed.delete();
    },
    rename: (newName) => file().rename(newName),
  };
}

/** A file in the app's private documents folder. */
export function documentFile(name: string): AppFile {
  return fileIn(Paths.document, name);
}

/**
 * The app's folder in shared storage, where the player can open the log. Falls back to the
 * documents folder.
 */
export function walkLogFolder(): AppFolder {
  const appId: unknown = Constants.expoConfig?.extra?.androidPackage;
  const folder = typeof appId === 'string' && appId !== '' ? sharedFolder(appId) : Paths.document;
  return { uri: folder.uri, file: (name) => fileIn(folder, name) };
}

function sharedFolder(appId: string): Directory {
  const shared = new Directory(`file:///storage/emulated/0/Android/data/${appId}/files`);
  return shared.exists ? shared : Paths.document;
}
