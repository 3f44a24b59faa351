import Constants from 'expo-constants';
import { phone } from '../phone/phone.web';
import type { Device } from './deviceTypes';

export const device: Device = {
  androidId: () => null,
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone || null,
  preferredLocales: () => [phone.settings().language],
  appVersion: Constants.expoConfig?.version ?? null,
  pixelRatio: () => globalThis.devicePixelRatio || 1,
  isDev: __DEV__,
};
