/** Opens pages outside the app. Every call rejects if nothing opened. */
export type Links = {
  /** The URL that opened the app, or null. */
  opening(): string | null;
  /** Opens a browser page within the app. */
  openInApp(url: string): Promise<void>;
  /** Opens the app that the system has chosen for this URL. */
  openOutside(url: string): Promise<void>;
  /** Opens this app's page in the system settings. */
  openAppSettings(): Promise<void>;
  /** Opens the system settings where location is switched on. */
  openLocationSettings(): Promise<void>;
};
