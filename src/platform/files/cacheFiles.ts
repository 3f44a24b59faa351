import { Directory, File, Paths } from 'expo-file-system';
import type { CacheFolder } from './cacheFilesTypes';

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
