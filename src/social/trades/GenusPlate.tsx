import { memo, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { eraFieldColor } from '@/cards/eraColors';
import { posterHeight } from '@/cards/posterGeometry';
import type { GiftGenus } from '@/contract/gifts';
import { Text } from '@/foundation/ui/Text';
import { studyStackInk } from '@/study/studyOrder';
import { colors, type } from '@/tokens/palette';
import { posterGeom, posterInk } from '@/tokens/posterTokens';
import { gifts, trades } from '@/tokens/screens';
import { giftGenusAge } from '../gifts/giftWording';

const width = gifts.sheet.posterWidth;
export const genusPlateHeight = posterHeight(width);
const figure = Math.round(width * trades.sheet.plateFigure);

/** The creature that the player would receive, without its finish, which is a surprise. */
export const GenusPlate = memo(function GenusPlate({ genus }: { genus: GiftGenus }) {
  const uri = resolveAssetUrl(silhouetteImageUrl(genus.figure, width));
  const [broken, setBroken] = useState<string | null>(null);
  const dated = giftGenusAge(genus.age) !== null;
  const ground = dated ? eraFieldColor(studyStackInk(genus.age)) : colors.surfaceHigh;
  const [initial = ''] = genus.name.trim();
  return (
    <View style={[styles.plate, { backgroundColor: ground }]}>
      {dated && uri && uri !== broken ? (
        <Image
          source={{ uri }}
          resizeMode="contain"
          tintColor={posterInk}
          style={styles.figure}
          onError={() => setBroken(uri)}
        />
      ) : (
        <Text fixed style={[styles.initial, { color: dated ? posterInk : colors.textMuted }]}>
          {initial.toLocaleUpperCase()}
        </Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  plate: {
    width,
    height: genusPlateHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: posterGeom.cornerRadius * width,
  },
  figure: { width: figure, height: figure },
  initial: type.display,
});
