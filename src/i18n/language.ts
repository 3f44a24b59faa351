import { type AppLang, languageOf, languages } from '@/contract/languages';
import { APP_LANG_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { device } from '@/platform/device/device';

export type { AppLang };

/** The language of last resort, for the device check and for lookups. */
export const FALLBACK_LANG: AppLang = 'ru';

export function isAppLang(value: unknown): value is AppLang {
  return languages.includes(value as AppLang);
}

/** `late` gets the player's choice when it can only be read later. */
export function readStoredLang(late: (lang: AppLang) => void): AppLang | null {
  const stored = readStoredText(APP_LANG_KEY, (known) => {
    if (isAppLang(known)) late(known);
  });
  return isAppLang(stored) ? stored : null;
}

export const writeStoredLang = (lang: AppLang): boolean => writeStoredText(APP_LANG_KEY, lang);

export function detectDeviceLang(): AppLang {
  try {
    return languageOf(device.preferredLocales()[0] ?? '') ?? FALLBACK_LANG;
  } catch {
    return FALLBACK_LANG;
  }
}
