import { APP_LANG_KEY } from '@/foundation/storageKeys';
import { device } from '@/platform/device/device';
import { secureStore } from '@/platform/secureStore/secureStore';

export type AppLang = 'ru' | 'en';

/** The language of last resort, for the device check and for lookups. */
export const FALLBACK_LANG: AppLang = 'ru';

export function isAppLang(value: unknown): value is AppLang {
  return value === 'ru' || value === 'en';
}

export function readStoredLang(): AppLang | null {
  try {
    const stored = secureStore.get(APP_LANG_KEY);
    return isAppLang(stored) ? stored : null;
  } catch {
    return null;
  }
}

/** A failed write costs only the memory of the choice: the next start finds the old one. */
export function writeStoredLang(lang: AppLang): void {
  try {
    secureStore.set(APP_LANG_KEY, lang);
  } catch {}
}

export function detectDeviceLang(): AppLang {
  try {
    const first = device.preferredLocales()[0] ?? '';
    return first.toLowerCase().split('-', 1)[0] === 'en' ? 'en' : FALLBACK_LANG;
  } catch {
    return FALLBACK_LANG;
  }
}
