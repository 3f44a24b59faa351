/** What a package declares, and whether it is signed with the same key as the installed app. */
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
