import { StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { eraFieldColor } from '@/cards/eraColors';
import { posterHeight } from '@/cards/posterGeometry';
import { initial } from '@/collection/album/albumSlots';
import { CellFigure } from '@/collection/album/CellFigure';
import type { GiftGenus } from '@/contract/gifts';
import { studyStackInk } from '@/study/studyOrder';
import { colors, type } from '@/tokens/palette';
import { posterGeom, posterInk } from '@/tokens/posterTokens';
import { gifts, trades } from '@/tokens/screens';
import { giftGenusAge } from '../gifts/giftWording';

const width = gifts.sheet.posterWidth;
export const genusPlateHeight = posterHeight(width);

/** The creature that the player would receive, without its finish, which is a surprise. */
export function GenusPlate({ genus }: { genus: GiftGenus }) {
  const uri = resolveAssetUrl(silhouetteImageUrl(genus.figure, width));
  const dated = giftGenusAge(genus.age) !== null;
  const ground = dated ? eraFieldColor(studyStackInk(genus.age)) : colors.surfaceHigh;
  return (
    <View style={[styles.plate, { backgroundColor: ground }]}>
      <CellFigure
        key={uri}
        uri={dated ? uri : null}
        side={width}
        ratio={trades.sheet.plateFigure}
        ink={dated ? posterInk : colors.textMuted}
        fallback={initial(genus.name)}
        letterStyle={type.display}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  plate: { width, height: genusPlateHeight, borderRadius: posterGeom.cornerRadius * width },
});
