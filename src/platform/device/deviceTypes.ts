export type Device = {
  /** Android's identifier of this app on this phone; null when there is none. */
  androidId(): string | null;
  /** IANA name, such as "Europe/London". */
  timeZone(): string | null;
  /** The player's languages as BCP 47 tags, the most wanted first. */
  preferredLocales(): string[];
  /** What the app shop says of how the app was installed. Rejects where there was no shop. */
  installReferrer(): Promise<string>;
  appVersion: string | null;
  /** Which build of that version; a browser knows none. */
  buildNumber: string | null;
  /** Physical pixels to one layout pixel. */
  pixelRatio(): number;
  isDev: boolean;
};
