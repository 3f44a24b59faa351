import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { I18nextProvider } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { creaturePoster } from '@/cards/cardPosters';
import type { Card } from '@/contract/card';
import { i18n } from '@/i18n/i18n';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import type { SheetLanguage } from './posterSamples';

/**
 * Every creature of the local server's world as a poster, in both languages: `?width=243`,
 * `?lang=ru`. The server has to run for development.
 */
export function WorldSheet() {
  const { width = '160', lang } = useLocalSearchParams<{ width?: string; lang?: SheetLanguage }>();
  const [cards, setCards] = useState<Card[]>([]);
  useEffect(() => {
    fetch('/dev/cards')
      .then((answer) => answer.json())
      .then((answer: { cards: Card[] }) => setCards(answer.cards));
  }, []);

  const languages: SheetLanguage[] = lang ? [lang] : ['en', 'ru'];
  return (
    <ScrollView style={styles.screen}>
      {languages.map((language) => (
        <Posters key={language} lang={language} width={Number(width)} cards={cards} />
      ))}
    </ScrollView>
  );
}

function Posters({ lang, width, cards }: { lang: SheetLanguage; width: number; cards: Card[] }) {
  const [words] = useState(() => i18n.cloneInstance({ lng: lang }));
  return (
    <I18nextProvider i18n={words}>
      <View testID={`world ${lang}`} style={styles.row}>
        {cards.map((card) => (
          <CardPoster key={card.id} width={width} {...creaturePoster(card, lang, width)} />
        ))}
      </View>
    </I18nextProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.lg, padding: space.xxl },
});
