/** Pages outside the app. Every call rejects when nothing opened. */
export type Links = {
  /** The address with which the app was opened, if there was one. */
  opening(): string | null;
  /** A browser page within the app. */
  openInApp(url: string): Promise<void>;
  /** Whatever app the phone has for this address. */
  openOutside(url: string): Promise<void>;
  /** The app's own page of the system settings. */
  openAppSettings(): Promise<void>;
  /** The page where location is switched on. */
  openLocationSettings(): Promise<void>;
};
