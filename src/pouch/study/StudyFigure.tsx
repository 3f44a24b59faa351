import { memo, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import type { Silhouette } from '@/contract/card';
import { Text } from '@/foundation/ui/Text';
import { momentScreen } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { study } from '@/tokens/screens';

type Props = {
  figure: Silhouette | null;
  name: string;
  /** Width of the surrounding stone. */
  width: number;
  ink: string;
};

/** The creature's silhouette inside its stone, or the first letter of its name. */
export const StudyFigure = memo(function StudyFigure({ figure, name, width, ink }: Props) {
  const [failed, setFailed] = useState(false);
  const side = width * study.scene.figureRatio;
  const uri = resolveAssetUrl(silhouetteImageUrl(figure, side));
  if (uri && !failed) {
    return (
      <Image
        fadeDuration={0}
        source={{ uri }}
        resizeMode="contain"
        tintColor={ink}
        style={{ width: side, height: side }}
        onError={() => setFailed(true)}
      />
    );
  }
  const [letter = ''] = name.trim();
  return (
    <Text style={[styles.letter, { color: ink }]} maxFontScale={momentScreen.headlineMaxFontScale}>
      {letter.toUpperCase()}
    </Text>
  );
});

const styles = StyleSheet.create({ letter: { ...type.display, textAlign: 'center' } });
