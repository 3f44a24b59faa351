import { requireNativeModule } from 'expo';
import * as Application from 'expo-application';
import { Directory, File, Paths } from 'expo-file-system';
import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { Platform } from 'react-native';

/** The declarations of a package, and whether it is signed with the same key as the installed app. */
export type PackageIdentity = { appId: string; versionCode: number; hasSameSigner: boolean };

/** A file in the app's private cache folder, where no other app can replace it. */
export type PackageFile = {
  name: string;
  /** In bytes; null if there is no such file. */
  size(): number | null;
  /** In lower-case hexadecimal. Computed in the background. */
  sha256(): Promise<string>;
  /** Null if the file is not a package, or is not signed. */
  identity(): Promise<PackageIdentity | null>;
  /** Does nothing if there is no such file. */
  delete(): void;
  /**
   * Replaces the file. Returns false if the download was cancelled because it exceeded `maxBytes`:
   * the file is then incomplete.
   */
  download(url: string, maxBytes: number, onProgress: (bytes: number) => void): Promise<boolean>;
  /** Opens Android's installer. Rejects if that fails. */
  openSystemInstaller(): Promise<void>;
};

export type AppPackage = {
  /** The operating system that the packages are for. */
  platform: string;
  /** The installed app. `versionCode` is NaN if unknown. */
  installed(): { appId: string | null; versionCode: number };
  /** Sends a request to the download site. */
  fetchFromSite(url: string, options: RequestInit): Promise<Response>;
  file(name: string): PackageFile;
  /**
   * Opens the system settings where the player allows this app to install packages, or the list of
   * all apps.
   */
  openInstallSettings(ofThisApp: boolean): Promise<void>;
};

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
    const page = startActivityAsync(ActivityAction.MANAGE_UNKNOWN_APP_SOURCES, data);
    // Android 7 has one switch for all apps, in its security settings.
    const openSecurity = () => startActivityAsync(ActivityAction.SECURITY_SETTINGS);
    await (ofThisApp ? page : page.catch(openSecurity));
  },
};
