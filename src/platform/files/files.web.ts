import { phoneStorage } from '../phone/phoneStorage.web';
import type { AppFile, AppFolder } from './filesTypes';

const storage = phoneStorage('file');

export function documentFile(name: string): AppFile {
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
      // Removed first: the browser's storage may have no room for a large file twice.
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

export function walkLogFolder(): AppFolder {
  return { uri: 'browser:documents', file: documentFile };
}
