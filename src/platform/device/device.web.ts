import Constants from 'expo-constants';
import { phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import type { Device } from './device';

/** `Intl` has the time zone in every browser, but its first call takes as long as a whole frame. */
function timeZone(): string | null {
  const { Temporal } = globalThis as { Temporal?: { Now: { timeZoneId(): string } } };
  return Temporal?.Now.timeZoneId() ?? (Intl.DateTimeFormat().resolvedOptions().timeZone || null);
}

/**
 * Each simulated phone has its own identifier, so that two phones in one browser can trade with
 * each other.
 */
function identifier(): string {
  const kept = phoneStorage('phone');
  const known = kept.get('identifier');
  if (known) return known;
  const words = Array.from(crypto.getRandomValues(new Uint32Array(4)), (word) => word.toString(16));
  const made = words.join('').padStart(32, '0');
  kept.set('identifier', made);
  return made;
}

/** The simulated phone has no app store, unless a test sets a referrer. */
async function installReferrer(): Promise<string> {
  const { installReferrer } = phoneState.get();
  if (installReferrer === null) throw new Error('Not installed from an app store');
  return installReferrer;
}

export const device: Device = {
  androidId: identifier,
  timeZone,
  preferredLocales: () => [phoneState.get().settings.language],
  installReferrer,
  appVersion: Constants.expoConfig?.version ?? null,
  buildNumber: null,
  pixelRatio: () => globalThis.devicePixelRatio || 1,
  isDev: __DEV__,
};
