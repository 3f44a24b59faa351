import { useTranslation } from 'react-i18next';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import { type AppLang, languages } from '@/contract/languages';
import { ChoiceSheet } from '@/foundation/ui/ChoiceSheet';
import { useLocaleStore } from '@/i18n/localeStore';
import type { TextKey } from '@/i18n/textKeys';

export const languageLabel = {
  ru: 'profile.langRu',
  en: 'profile.langEn',
} as const satisfies Record<AppLang, TextKey>;

type Props = { visible: boolean; onClose: () => void };

export function LanguageSheet({ visible, onClose }: Props) {
  const { t } = useTranslation();
  const { lang: current, setLang } = useLocaleStore();
  const choose = (lang: AppLang) => {
    if (lang === current) return;
    setLang(lang);
    void invalidateGameQueries(queryClient);
  };
  return (
    <ChoiceSheet
      visible={visible}
      title={t('profile.chooseLanguage')}
      logName="language"
      options={languages.map((lang) => ({ value: lang, label: t(languageLabel[lang]) }))}
      value={current}
      onSelect={choose}
      onClose={onClose}
    />
  );
}
