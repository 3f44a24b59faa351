import Constants from 'expo-constants';
import { phone } from '../phone/phone.web';
import type { Device } from './deviceTypes';

const installReferrer =
  new URLSearchParams(globalThis.location?.search ?? '').get('referrer') ?? '';

export const device: Device = {
  androidId: () => null,
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone || null,
  preferredLocales: () => [phone.settings().language],
  appVersion: Constants.expoConfig?.version ?? null,
  buildNumber: String(Constants.expoConfig?.android?.versionCode ?? 1),
  pixelRatio: () => globalThis.devicePixelRatio || 1,
  isDev: __DEV__,
  // A test or a person "installs" the app from a link by adding ?referrer=… to the address.
  installReferrer: async () => installReferrer,
};
