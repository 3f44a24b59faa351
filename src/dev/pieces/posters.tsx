import { type ReactElement, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { creaturePoster, type PosterContent } from '@/cards/cardPosters';
import type { Card } from '@/contract/card';
import { useLang } from '@/i18n/localeStore';
import { config } from '@/platform/config';
import { ShareComposition } from '@/share/ShareComposition';
import { shareCompositionOf } from '@/share/shareCompositionProps';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { share } from '@/tokens/share';
import { everyEra, everyKind, everyTier } from '../cases/posterCases';
import { shareDraft, shareDrafts } from '../cases/shareDraftCases';

type Props = { id: string; width: number; cards: PosterContent[]; skeleton?: boolean };

function Posters({ id, width, cards, skeleton = false }: Props) {
  return (
    <View testID={id} style={styles.row}>
      {cards.map((card) => (
        <CardPoster key={`${card.name}${card.kind}${card.finish}`} width={width} {...card} />
      ))}
      {skeleton && <CardPosterSkeleton width={width} />}
    </View>
  );
}

const widths = [290, 243, 160];
const smallest = 160;

/** Every tier, kind of card and width side by side. */
function All() {
  const { t } = useTranslation();
  const lang = useLang();
  return (
    <ScrollView style={styles.screen}>
      {widths.map((width) => (
        <View key={width}>
          <Posters id={`tiers ${width}`} width={width} cards={everyTier(lang)} />
          <Posters id={`kinds ${width}`} width={width} cards={everyKind(lang, t)} skeleton />
        </View>
      ))}
      <Posters id="eras" width={smallest} cards={everyEra(t)} />
    </ScrollView>
  );
}

/** Every creature of the local server's world. The local server must be running. */
function World() {
  const lang = useLang();
  const [cards, setCards] = useState<Card[]>([]);
  useEffect(() => {
    fetch(`${config.apiUrl}/dev/cards`)
      .then((answer) => answer.json())
      .then((answer: { cards: Card[] }) => setCards(answer.cards));
  }, []);
  return (
    <ScrollView style={styles.screen}>
      <View style={styles.row}>
        {cards.map((card) => (
          <CardPoster key={card.id} width={smallest} {...creaturePoster(card, lang, smallest)} />
        ))}
      </View>
    </ScrollView>
  );
}

/** One shared image of each kind. */
function Shared() {
  const { t } = useTranslation();
  const lang = useLang();
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.row}>
      {Object.entries(shareDrafts).map(([name, sample]) => {
        const draft = shareDraft(lang, sample(lang));
        const composition = shareCompositionOf(t, lang, draft, share.poster.posterWidth);
        return composition && <ShareComposition key={name} {...composition} />;
      })}
    </ScrollView>
  );
}

/** Posters side by side, for comparison. */
export const posters: Record<string, ReactElement> = {
  all: <All />,
  world: <World />,
  shared: <Shared />,
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.lg, padding: space.xxl },
});
