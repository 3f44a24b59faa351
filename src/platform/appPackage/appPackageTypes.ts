/** A newer package of the app, on its way to the system's installer. */
export type PackageFile = {
  name: string;
  exists(): boolean;
  size(): number;
  /** A file that is not there is fine. */
  delete(): void;
  /** Its content, piece by piece. The file is closed when the reader stops early, too. */
  chunks(bytes: number): AsyncIterable<Uint8Array>;
  /** Replaces the file. `total` is 0 or less when the server does not tell the length. */
  download(url: string, onProgress: (written: number, total: number) => void): Promise<void>;
};

export type AppPackage = {
  /** A file in the folder "app-update" of the app's cache, which is made when it is missing. */
  file(name: string): PackageFile;
  /** Rejects when the system cannot start its installer. */
  openInstaller(file: PackageFile): Promise<void>;
  /**
   * The system's page where the player lets this app install packages, or the list of all apps.
   * Rejects when that page did not open.
   */
  openInstallPermission(page: 'thisApp' | 'allApps'): Promise<void>;
};
