import Constants from 'expo-constants';
import { phone } from '../phone/phone.web';
import type { Device } from './deviceTypes';

/** `Intl` knows it in any browser, but takes as long over its first answer as a whole frame. */
function timeZone(): string | null {
  const { Temporal } = globalThis as { Temporal?: { Now: { timeZoneId(): string } } };
  return Temporal?.Now.timeZoneId() ?? (Intl.DateTimeFormat().resolvedOptions().timeZone || null);
}

export const device: Device = {
  androidId: () => null,
  timeZone,
  preferredLocales: () => [phone.settings().language],
  appVersion: Constants.expoConfig?.version ?? null,
  pixelRatio: () => globalThis.devicePixelRatio || 1,
  isDev: __DEV__,
};
