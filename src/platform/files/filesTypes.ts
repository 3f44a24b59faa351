/** A small text file (UTF-8) with synchronous calls. Every call may throw. */
export type AppFile = {
  exists(): boolean;
  /** Length in bytes; 0 if there is no such file. */
  size(): number;
  /** Throws if there is no such file. */
  readText(): string;
  /** Creates or overwrites the file. */
  writeText(text: string): void;
  /** Creates the file if it does not exist. */
  appendText(text: string): void;
  /** Does nothing if there is no such file. */
  delete(): void;
  /**
   * Keeps the file in its folder. Throws if the new name is taken. This object still refers to the
   * old name.
   */
  rename(newName: string): void;
};

export type AppFolder = {
  uri: string;
  file(name: string): AppFile;
};
