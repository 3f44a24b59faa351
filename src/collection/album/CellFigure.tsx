import { memo } from 'react';
import { Animated, Image, StyleSheet, type TextStyle, View } from 'react-native';
import { usePictureFade } from '@/cards/usePictureFade';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { albumGrid, duration } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

type Props = {
  uri: string | null;
  side: number;
  /** Size of the image, as a fraction of `side`. */
  ratio?: number;
  ink: string;
  /** The character shown without an image. Null shows a question mark. */
  fallback: string | null;
  letterStyle?: TextStyle;
  maxFontScale?: number;
};

/** A creature's silhouette on its cell. Change the React `key` together with the image. */
export const CellFigure = memo(function CellFigure(props: Props) {
  const { uri, side, ratio = albumGrid.figureRatio, ink, fallback } = props;
  const { letterStyle = type.title, maxFontScale = 1 } = props;
  const { opacity, covers, failed, picture } = usePictureFade(uri, duration.fast);
  const pictured = uri !== null && !failed;
  const figure = ratio * side;
  return (
    <>
      {!covers && (
        <Animated.View
          style={[styles.middle, pictured && { opacity: Animated.subtract(1, opacity) }]}
        >
          {fallback === null ? (
            <Icon name="help" size={albumScreen.grid.fallbackIcon} color={ink} />
          ) : (
            <Text style={[letterStyle, { color: ink }]} maxFontScale={maxFontScale}>
              {fallback}
            </Text>
          )}
        </Animated.View>
      )}
      {pictured && (
        <View style={styles.middle}>
          <Image
            {...picture}
            source={{ uri }}
            resizeMode="contain"
            tintColor={ink}
            style={{ width: figure, height: figure }}
          />
        </View>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
