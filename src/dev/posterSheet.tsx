import { StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import type { PosterContent } from '@/cards/cardPosters';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { InBothLanguages } from './InBothLanguages';
import { everyEra, everyKind, everyTier } from './posterSamples';

const widths = [290, 243, 160];
const eraWidth = 160;

/** Every tier, kind of card, width and language side by side, to be looked at. */
export function PosterSheet() {
  return (
    <InBothLanguages style={styles.sheet}>
      {(lang, t) => (
        <>
          {widths.map((width) => (
            <View key={width} style={styles.section}>
              <Text style={styles.title}>{`${lang} · ${width}`}</Text>
              <Posters id={`tiers ${lang} ${width}`} width={width} cards={everyTier(lang)} />
              <Posters
                id={`kinds ${lang} ${width}`}
                width={width}
                cards={everyKind(lang, t)}
                skeleton
              />
            </View>
          ))}
          <Posters id={`eras ${lang} ${eraWidth}`} width={eraWidth} cards={everyEra(t)} />
        </>
      )}
    </InBothLanguages>
  );
}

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

const styles = StyleSheet.create({
  sheet: { padding: space.xxl, gap: space.xxxl },
  section: { gap: space.lg },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.lg },
  title: { ...type.title, color: colors.text },
});
