import { APP_LANG_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { device } from '@/platform/device/device';

export type AppLang = 'ru' | 'en';

/** The language of last resort, for the device check and for lookups. */
export const FALLBACK_LANG: AppLang = 'ru';

export function isAppLang(value: unknown): value is AppLang {
  return value === 'ru' || value === 'en';
}

export function readStoredLang(): AppLang | null {
  const stored = readStoredText(APP_LANG_KEY);
  return isAppLang(stored) ? stored : null;
}

export const writeStoredLang = (lang: AppLang): void => writeStoredText(APP_LANG_KEY, lang);

export function detectDeviceLang(): AppLang {
  try {
    const first = device.preferredLocales()[0] ?? '';
    return first.toLowerCase().split('-', 1)[0] === 'en' ? 'en' : FALLBACK_LANG;
  } catch {
    return FALLBACK_LANG;
  }
}
