/** A folder for files that can be created again: the system may delete them when storage is low. */
export type CacheFolder = {
  /** Deletes all files in the folder, and creates it if it does not exist. */
  empty(): void;
  /** Copies a file into the folder under a new name, and returns the copy's URI. */
  takeIn(uri: string, name: string): Promise<string>;
};
