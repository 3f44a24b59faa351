import i18n from 'i18next';
import { initReactI18next } from 'react-i18next';
import { languages } from '@/contract/languages';
import { accessibility } from '@/platform/accessibility/accessibility';
import { type AppLang, detectDeviceLang, FALLBACK_LANG, readStoredLang } from './language';
import { installPluralRules } from './pluralRules';
import * as startTexts from './startTexts';
import { textsIn } from './textsIn';

export { i18n };

const INITIAL_LANG: AppLang =
  readStoredLang((lang) => void i18n.changeLanguage(lang)) ?? detectDeviceLang();

/** Runs when this module is loaded, so that the first render already has its texts. */
export function setupI18n(): void {
  if (i18n.isInitialized) return;
  installPluralRules();
  i18n.on('languageChanged', accessibility.setLanguage);
  i18n.use(initReactI18next).init({
    resources: Object.fromEntries(
      languages.map((lang) => [lang, { translation: textsIn(lang, startTexts) }]),
    ),
    lng: INITIAL_LANG,
    fallbackLng: FALLBACK_LANG,
    interpolation: { escapeValue: false },
    // Without a separator, i18next returns a missing key unchanged, even if it contains a colon.
    nsSeparator: false,
    returnedObjectHandler: (key) => key,
    react: { useSuspense: false },
    initAsync: false,
  });
}

setupI18n();
