import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import { type AppLang, languages } from '@/contract/languages';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useLocaleStore } from '@/i18n/localeStore';
import type { TextKey } from '@/i18n/textKeys';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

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
    <SheetModal
      visible={visible}
      title={t('profile.chooseLanguage')}
      logName="language"
      onDismiss={onClose}
    >
      {(close) => (
        <View role="radiogroup" style={styles.choices}>
          {languages.map((lang) => (
            <Press
              key={lang}
              label={t(languageLabel[lang])}
              role="radio"
              aria-checked={lang === current}
              drawnHeight={profileScreen.row.height}
              style={[styles.choice, lang === current && styles.chosen]}
              onPress={() => {
                choose(lang);
                close();
              }}
            >
              <Text style={styles.text}>{t(languageLabel[lang])}</Text>
              {lang === current && (
                <Icon name="checkmark" size={profileScreen.row.icon} color={colors.text} />
              )}
            </Press>
          ))}
        </View>
      )}
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  choices: { gap: space.xs },
  choice: {
    minHeight: profileScreen.row.height,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.lg,
    borderRadius: radius.md,
  },
  chosen: { backgroundColor: colors.controlActiveFill },
  text: { ...type.bodyStrong, color: colors.text },
});
