/** A small text file (UTF-8), worked on at once. Every call may throw. */
export type AppFile = {
  exists(): boolean;
  /** Length in bytes; 0 when there is no such file. */
  size(): number;
  /** Throws when there is no such file. */
  readText(): string;
  /** Creates the file or replaces all it held. */
  writeText(text: string): void;
  /** Creates the file when there is none. */
  appendText(text: string): void;
  /** A file that is not there is fine. */
  delete(): void;
  /** Within its folder; throws when the new name is taken. This object keeps its old name. */
  rename(newName: string): void;
};

export type AppFolder = {
  uri: string;
  file(name: string): AppFile;
};
