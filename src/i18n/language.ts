import { type AppLang, languageOf, languages } from '@/contract/languages';
import { APP_LANG_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { device } from '@/platform/device/device';

export type { AppLang };

/**
 * Used if the device has no supported language, and for texts that are missing in the player's
 * language.
 */
export const FALLBACK_LANG: AppLang = 'ru';

export function isAppLang(value: unknown): value is AppLang {
  return languages.includes(value as AppLang);
}

/**
 * If the secure store cannot be read yet, returns null and calls `late` with the player's choice
 * afterwards.
 */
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
