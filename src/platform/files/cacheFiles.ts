import { Directory, File, Paths } from 'expo-file-system';

/** A folder for files that can be created again: the system may delete them when storage is low. */
export type CacheFolder = {
  /** Deletes all files in the folder, and creates it if it does not exist. */
  empty(): void;
  /** Copies a file into the folder under a new name, and returns the copy's URI. */
  takeIn(uri: string, name: string): Promise<string>;
};

export function cacheFolder(name: string): CacheFolder {
  const folder = new Directory(Paths.cache, name);
  return {
    empty: () => {
      if (!folder.exists) folder.create({ intermediates: true, idempotent: true });
      for (const item of folder.list()) item.delete();
    },
    takeIn: async (uri, fileName) => {
      const copy = new File(folder, fileName);
      await new File(uri).copy(copy);
      return copy.uri;
    },
  };
}

/** Reads any file as Base64. */
export const readBase64 = (uri: string): Promise<string> => new File(uri).base64();
