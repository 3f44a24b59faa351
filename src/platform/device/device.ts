import * as Application from 'expo-application';
import { getCalendars, getLocales } from 'expo-localization';
import { PixelRatio, Platform } from 'react-native';
import type { Device } from './deviceTypes';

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
