import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import type { GiftGenus } from '@/contract/gifts';
import { studyStackInk } from '@/study/studyOrder';
import { albumRowCover, fontScaleCap, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { initial } from './albumSlots';
import { CellFigure } from './CellFigure';

type Genus = Pick<GiftGenus, 'name' | 'figure' | 'age'>;
type Props = { genus: Genus };

const pictureOf = ({ figure }: Genus) => resolveAssetUrl(silhouetteImageUrl(figure, albumRowCover));

/** Prefetches the images of rows that will soon be shown. */
export const fetchGiftFigures = (genera: readonly Genus[]) =>
  fetchPicturesAhead(genera.map(pictureOf));

/**
 * The creature at the start of a row: its silhouette in the colour of its era, or its first letter.
 */
export const GiftGenusFigure = memo(function GiftGenusFigure({ genus }: Props) {
  const { name, age } = genus;
  const uri = pictureOf(genus);
  return (
    <View style={styles.tile}>
      <CellFigure
        key={uri}
        uri={uri}
        side={albumRowCover}
        ink={studyStackInk(age)}
        fallback={initial(name)}
        maxFontScale={fontScaleCap.screen}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  tile: {
    width: albumRowCover,
    height: albumRowCover,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
});
