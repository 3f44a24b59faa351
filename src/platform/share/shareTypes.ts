export type Share = {
  /**
   * Opens the system's share sheet. Resolves to false when the player closed it without sharing, as
   * far as the phone tells. Rejects when the sheet did not open.
   */
  text(message: string, options?: { title?: string }): Promise<boolean>;
  /** The same with a JPEG from the app's cache. */
  picture(uri: string, message: string): Promise<boolean>;
};
