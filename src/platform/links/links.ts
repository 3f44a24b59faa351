import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { getLinkingURL } from 'expo-linking';
import { maybeCompleteAuthSession, openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';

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

export const links: Links = {
  opening: getLinkingURL,
  openInApp: async (url) => {
    await openBrowserAsync(url);
  },
  openOutside: async (url) => {
    await Linking.openURL(url);
  },
  openAppSettings: () => Linking.openSettings(),
  openLocationSettings: async () => {
    await startActivityAsync(ActivityAction.LOCATION_SOURCE_SETTINGS);
  },
};

/** Completes a sign-in in the browser whose redirect has just opened the app. */
export function completeBrowserSignIn(): void {
  maybeCompleteAuthSession();
}
