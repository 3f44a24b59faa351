import type { CacheFolder } from './cacheFiles';

/** Blob URLs by folder. */
const folders = new Map<string, string[]>();

const read = async (uri: string) => (await fetch(uri)).blob();

export function cacheFolder(name: string): CacheFolder {
  return {
    empty: () => {
      for (const uri of folders.get(name) ?? []) URL.revokeObjectURL(uri);
      folders.set(name, []);
    },
    takeIn: async (uri) => {
      const copy = URL.createObjectURL(await read(uri));
      folders.get(name)?.push(copy);
      return copy;
    },
  };
}

export async function readBase64(uri: string): Promise<string> {
  const reader = new FileReader();
  const done = new Promise((resolve, reject) => {
    reader.onload = resolve;
    reader.onerror = () => reject(reader.error);
  });
  reader.readAsDataURL(await read(uri));
  await done;
  return String(reader.result).replace(/^.*?,/, '');
}
