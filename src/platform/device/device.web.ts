import Constants from 'expo-constants';
import { phone } from '../phone/phone.web';
import { phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import type { Device } from './deviceTypes';

/** `Intl` knows it in any browser, but takes as long over its first answer as a whole frame. */
function timeZone(): string | null {
  const { Temporal } = globalThis as { Temporal?: { Now: { timeZoneId(): string } } };
  return Temporal?.Now.timeZoneId() ?? (Intl.DateTimeFormat().resolvedOptions().timeZone || null);
}

/** Each phone of a browser has its own, so that two of them can give one another something. */
function identifier(): string {
  const kept = phoneStorage('phone');
  const known = kept.get('identifier');
  if (known) return known;
  const words = Array.from(crypto.getRandomValues(new Uint32Array(4)), (word) => word.toString(16));
  const made = words.join('').padStart(32, '0');
  kept.set('identifier', made);
  return made;
}

/** A browser's phone has the game from no shop, unless somebody says so. */
async function installReferrer(): Promise<string> {
  const { installReferrer } = phoneState.get();
  if (installReferrer === null) throw new Error('no app shop');
  return installReferrer;
}

export const device: Device = {
  androidId: identifier,
  timeZone,
  preferredLocales: () => [phone.settings().language],
  installReferrer,
  appVersion: Constants.expoConfig?.version ?? null,
  buildNumber: null,
  pixelRatio: () => globalThis.devicePixelRatio || 1,
  isDev: __DEV__,
};
