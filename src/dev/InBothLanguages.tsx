import { type ReactNode, useState } from 'react';
import { I18nextProvider } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { i18n } from '@/i18n/i18n';
import type { Translate } from '@/i18n/translate';
import { colors } from '@/tokens/palette';
import type { SheetLanguage } from './posterSamples';

type Props = { style: object; children: (lang: SheetLanguage, t: Translate) => ReactNode };

/** The same pieces in English, and under them in Russian. */
export function InBothLanguages(props: Props) {
  return (
    <ScrollView style={styles.screen}>
      <InLanguage lang="en" {...props} />
      <InLanguage lang="ru" {...props} />
    </ScrollView>
  );
}

function InLanguage({ lang, style, children }: Props & { lang: SheetLanguage }) {
  const [words] = useState(() => i18n.cloneInstance({ lng: lang }));
  return (
    <I18nextProvider i18n={words}>
      <View testID={`sheet ${lang}`} style={style}>
        {children(lang, words.t)}
      </View>
    </I18nextProvider>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.bg } });
