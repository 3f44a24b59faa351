import { requireNativeModule } from 'expo';
import * as Application from 'expo-application';
import { Directory, File, Paths } from 'expo-file-system';
import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { Platform } from 'react-native';
import type { AppPackage, PackageFile, PackageIdentity } from './appPackageTypes';

/** Native module in `modules/phone`. */
type PackageReader = { identityAsync(file: string): Promise<PackageIdentity | null> };

const FLAG_GRANT_READ_URI_PERMISSION = 1;

function packageFile(name: string): PackageFile {
  const folder = new Directory(Paths.cache, 'app-update');
  folder.create({ intermediates: true, idempotent: true });
  const file = new File(folder, name);
  const remove = () => {
    if (file.exists) file.delete();
  };
  return {
    name,
    size: () => (file.exists ? file.size : null),
    sha256: () => file.digest('SHA-256'),
    identity: () => requireNativeModule<PackageReader>('PackageReader').identityAsync(file.uri),
    delete: remove,
    download: async (url, maxBytes, onProgress) => {
      remove();
      // The library's promise may never settle after `cancel`, so do not wait for it alone.
      let breakOff = () => {};
      const tooLong = new Promise<boolean>((resolve) => {
        breakOff = () => resolve(false);
      });
      const task = File.createDownloadTask(url, file, {
        onProgress: ({ bytesWritten, totalBytes }) => {
          if (Math.max(bytesWritten, totalBytes) <= maxBytes) return onProgress(bytesWritten);
          task.cancel();
          breakOff();
        },
      });
      return Promise.race([tooLong, task.downloadAsync().then(() => true)]);
    },
    openSystemInstaller: async () => {
      await startActivityAsync('android.intent.action.VIEW', {
        data: file.contentUri,
        type: 'application/vnd.android.package-archive',
        flags: FLAG_GRANT_READ_URI_PERMISSION,
      });
    },
  };
}

export const appPackage: AppPackage = {
  platform: Platform.OS,
  installed: () => ({
    appId: Application.applicationId,
    versionCode: Number.parseInt(Application.nativeBuildVersion ?? '', 10),
  }),
  fetchFromSite: (url, options) => fetch(url, options),
  file: packageFile,
  openInstallSettings: async (ofThisApp) => {
    const appId = ofThisApp ? Application.applicationId : null;
    const data = appId === null ? {} : { data: `package:${appId}` };
    await startActivityAsync(ActivityAction.MANAGE_UNKNOWN_APP_SOURCES, data);
  },
};
