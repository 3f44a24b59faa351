import { create } from 'zustand';
import { languageOf } from '@/contract/languages';
import { i18n } from './i18n';
import { type AppLang, FALLBACK_LANG, writeStoredLang } from './language';

type LocaleState = {
  lang: AppLang;
  /** Applies the player's choice to all screens and requests immediately, and persists it. */
  setLang: (lang: AppLang) => void;
};

export const useLocaleStore = create<LocaleState>((set) => ({
  // Not the initial language: this module may run after the first change.
  lang: languageOf(i18n.language) ?? FALLBACK_LANG,
  setLang: (lang) => {
    writeStoredLang(lang);
    i18n.changeLanguage(lang);
    set({ lang });
  },
}));

export const useLang = (): AppLang => useLocaleStore((state) => state.lang);

i18n.on('languageChanged', (code) => {
  const lang: AppLang = languageOf(code) ?? FALLBACK_LANG;
  if (lang !== useLocaleStore.getState().lang) useLocaleStore.setState({ lang });
});
