import { type PhoneStorage, phoneStorage } from '../phone/phoneStorage.web';
import type { AppFile, AppFolder } from './files';

const documents = phoneStorage('file');

/**
 * Logs are lost on reload: a long one would take the storage that the session and the settings
 * need.
 */
const logs = new Map<string, string>();
const logStorage: PhoneStorage = {
  get: (name) => logs.get(name) ?? null,
  set: (name, text) => void logs.set(name, text),
  delete: (name) => void logs.delete(name),
};

export const documentFile = (name: string): AppFile => fileIn(documents, name);

export function walkLogFolder(): AppFolder {
  return { uri: 'browser:memory', file: (name) => fileIn(logStorage, name) };
}

function fileIn(storage: PhoneStorage, name: string): AppFile {
  const readText = () => {
    const text = storage.get(name);
    if (text === null) throw new Error(`No such file: ${name}`);
    return text;
  };
  return {
    exists: () => storage.get(name) !== null,
    size: () => new TextEncoder().encode(storage.get(name) ?? '').length,
    readText,
    writeText: (text) => storage.set(name, text),
    appendText: (text) => storage.set(name, (storage.get(name) ?? '') + text),
    delete: () => storage.delete(name),
    rename: (newName) => {
      const text = readText();
      if (storage.get(newName) !== null) throw new Error(`The name is taken: ${newName}`);
      // Delete the old text first: the browser's storage may not have space for a large file twice.
      storage.delete(name);
      try {
        storage.set(newName, text);
      } catch (error) {
        storage.set(name, text);
        throw error;
      }
    },
  };
}
