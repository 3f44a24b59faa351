export type Share = {
  /**
   * Opens the system's share sheet. Resolves to false if the system reports that the player closed
   * it without sharing. Rejects if the sheet did not open.
   */
  text(message: string, options?: { title?: string }): Promise<boolean>;
  /** The same, with a JPEG from the app's cache. */
  picture(uri: string, message: string): Promise<boolean>;
};
