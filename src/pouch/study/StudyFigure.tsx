import { memo, useEffect, useState } from 'react';
import { Animated, Image, StyleSheet } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import type { Silhouette } from '@/contract/card';
import { runTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { type } from '@/tokens/palette';
import { findScreen, study } from '@/tokens/screens';

type Props = {
  figure: Silhouette | null;
  name: string;
  /** Of the stone in which it stands. */
  width: number;
  ink: string;
  /** When it swells once, as if it drew breath; null while it is still covered. */
  wakesAtMs: number | null;
};

/** The creature in its stone, or the first letter of its name. */
export const StudyFigure = memo(function StudyFigure({ wakesAtMs, ...figure }: Props) {
  const [breath] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (wakesAtMs === null) return;
    const run = runTo(breath, { delay: wakesAtMs, dur: wakeMs });
    run.start();
    return () => run.stop();
  }, [breath, wakesAtMs]);
  const scale = breath.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, wakeScale, 1] });
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Figure {...figure} />
    </Animated.View>
  );
});

function Figure({ figure, name, width, ink }: Omit<Props, 'wakesAtMs'>) {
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
    <Text style={[styles.letter, { color: ink }]} maxFontScale={findScreen.headlineMaxFontScale}>
      {letter.toUpperCase()}
    </Text>
  );
}

const { wakeMs, wakeScale } = study.scene;

const styles = StyleSheet.create({ letter: { ...type.display, textAlign: 'center' } });
