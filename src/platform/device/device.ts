import * as Application from 'expo-application';
import { getCalendars, getLocales } from 'expo-localization';
import { PixelRatio, Platform } from 'react-native';

export type Device = {
  /** Android's identifier of this app on this device; null if there is none. */
  androidId(): string | null;
  /** IANA name, for example "Europe/London". */
  timeZone(): string | null;
  /** The player's languages as BCP 47 tags, most preferred first. */
  preferredLocales(): string[];
  /** The app store's install referrer. Rejects if the app did not come from a store. */
  installReferrer(): Promise<string>;
  appVersion: string | null;
  /** Build number of that version; null in a browser. */
  buildNumber: string | null;
  /** Physical pixels per layout pixel. */
  pixelRatio(): number;
  isDev: boolean;
};

export const device: Device = {
  androidId: () => {
    if (Platform.OS !== 'android') return null;
    try {
      return Application.getAndroidId() || null;
    } catch {
      return null;
    }
  },
  timeZone: () => getCalendars()[0].timeZone,
  preferredLocales: () => getLocales().map((locale) => locale.languageTag),
  installReferrer: () => Application.getInstallReferrerAsync(),
  appVersion: Application.nativeApplicationVersion,
  buildNumber: Application.nativeBuildVersion,
  pixelRatio: () => PixelRatio.get(),
  isDev: __DEV__,
};
