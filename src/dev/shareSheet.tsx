import { useState } from 'react';
import { I18nextProvider } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { i18n } from '@/i18n/i18n';
import { ShareComposition } from '@/share/ShareComposition';
import { shareCompositionOf } from '@/share/shareComposition';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { share } from '@/tokens/share';
import type { SheetLanguage } from './posterSamples';
import { shareDraft, shareSamples } from './shareSamples';

/** The picture that a friend gets, for everything that can be shown. */
export function ShareSheet() {
  return (
    <ScrollView style={styles.screen}>
      <InLanguage lang="en" />
      <InLanguage lang="ru" />
    </ScrollView>
  );
}

function InLanguage({ lang }: { lang: SheetLanguage }) {
  const [words] = useState(() => i18n.cloneInstance({ lng: lang }));
  return (
    <I18nextProvider i18n={words}>
      <View testID={`sheet ${lang}`} style={styles.sheet}>
        {Object.entries(shareSamples).map(([name, sample]) => {
          const draft = shareDraft(lang, sample(lang));
          const composition = shareCompositionOf(words.t, lang, draft, share.poster.posterWidth);
          return (
            composition && (
              <View key={name} testID={`${name} ${lang}`}>
                <ShareComposition {...composition} />
              </View>
            )
          );
        })}
      </View>
    </I18nextProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  sheet: { flexDirection: 'row', flexWrap: 'wrap', padding: space.xxl, gap: space.xxl },
});
