import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { getLinkingURL } from 'expo-linking';
import { maybeCompleteAuthSession, openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import type { Links } from './linksTypes';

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
