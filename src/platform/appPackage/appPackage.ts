import { applicationId } from 'expo-application';
import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import type { AppPackage, PackageFile } from './appPackageTypes';

const packageType = 'application/vnd.android.package-archive';
/** Lets the installer read the file that it is given. */
const grantRead = 1;

function fileNamed(name: string): File {
  const folder = new Directory(Paths.cache, 'app-update');
  folder.create({ intermediates: true, idempotent: true });
  return new File(folder, name);
}

async function* chunksOf(file: File, bytes: number): AsyncGenerator<Uint8Array> {
  const open = file.open(FileMode.ReadOnly);
  try {
    for (;;) {
      const chunk = await open.readBytes(bytes);
      if (chunk.length === 0) return;
      yield chunk;
    }
  } finally {
    open.close();
  }
}

export const appPackage: AppPackage = {
  file: (name): PackageFile => {
    const file = fileNamed(name);
    return {
      name,
      exists: () => file.exists,
      size: () => (file.exists ? file.size : 0),
      delete: () => {
        if (file.exists) file.delete();
      },
      chunks: (bytes) => chunksOf(file, bytes),
      download: async (url, onProgress) => {
        if (file.exists) file.delete();
        await File.downloadFileAsync(url, file, {
          onProgress: ({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes),
        });
      },
    };
  },
  openInstaller: async ({ name }) => {
    await startActivityAsync('android.intent.action.VIEW', {
      data: fileNamed(name).contentUri,
      type: packageType,
      flags: grantRead,
    });
  },
  openInstallPermission: async (page) => {
    const data = page === 'thisApp' && applicationId ? `package:${applicationId}` : undefined;
    await startActivityAsync(ActivityAction.MANAGE_UNKNOWN_APP_SOURCES, data ? { data } : {});
  },
};
