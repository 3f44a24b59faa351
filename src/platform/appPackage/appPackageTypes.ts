/** What a package says of itself, and whether the key that signed the installed app has signed it. */
export type PackageIdentity = { appId: string; versionCode: number; hasSameSigner: boolean };

/** In the app's private cache folder, where no other app can exchange it. */
export type PackageFile = {
  name: string;
  /** In bytes; null when there is no such file. */
  size(): number | null;
  /** Lower-case hexadecimal characters. Worked out beside the app, which goes on meanwhile. */
  sha256(): Promise<string>;
  /** Null when it is no package, or nobody has signed it. */
  identity(): Promise<PackageIdentity | null>;
  /** A file that is not there is fine. */
  delete(): void;
  /**
   * Replaces the file. False when there was more to come than `maxBytes`: the download was then broken
   * off, and the file is of no use.
   */
  download(url: string, maxBytes: number, onProgress: (bytes: number) => void): Promise<boolean>;
  /** Hands it to the phone's installer; rejects when that cannot be opened. */
  openSystemInstaller(): Promise<void>;
};

export type AppPackage = {
  /** The system that packages are for. */
  platform: string;
  /** The app as it is installed; its version code is NaN when the phone does not tell it. */
  installed(): { appId: string | null; versionCode: number };
  /** A request to the web site that offers packages. */
  fetchFromSite(url: string, options: RequestInit): Promise<Response>;
  file(name: string): PackageFile;
  /** The system's page where the player allows an app to install packages, or the list of all apps. */
  openInstallSettings(ofThisApp: boolean): Promise<void>;
};
