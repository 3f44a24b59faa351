/** Holds files that can be made again: the phone may delete them when it needs the room. */
export type CacheFolder = {
  /** Deletes all that it holds, and makes it when there is none. */
  empty(): void;
  /** Copies a file into it under a new name, and gives the copy's address. */
  takeIn(uri: string, name: string): Promise<string>;
};
