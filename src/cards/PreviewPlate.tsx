import { memo, useMemo } from 'react';
import {
  Animated,
  Image,
  type ImageProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { fadesAsOne } from '@/foundation/ui/fadesAsOne';
import { HatchGrid } from '@/foundation/ui/HatchGrid';
import { Text } from '@/foundation/ui/Text';
import { duration, plateContentRatio, plateOutline, radius } from '@/tokens/layout';
import { colors, font, fontMono } from '@/tokens/palette';
import { resolveAssetUrl } from './assetUrls';
import { plateMonogramOpacity, plateMonogramRatio } from './cardMeasures';
import { usePictureFade } from './usePictureFade';

type Props = {
  side: number;
  silhouetteUrl: string | null;
  tint: string;
  /** Shown if there is no image. */
  monogram: string;
  /** Draws a grid under the silhouette, for reconstructions. */
  hatched: boolean;
  silhouetteOpacity?: number;
  look?: 'classic' | 'field';
  background?: string;
  /** Duration of the cross-fade when `tint` or `monogram` changes. Only for the `field` look. */
  inkFadeMs?: number | null;
  accessibilityLabel?: string | null;
  style?: StyleProp<ViewStyle>;
};

/** A square tile with a creature's silhouette, or a monogram. */
export const PreviewPlate = memo(function PreviewPlate(props: Props) {
  const { side, tint, monogram, hatched, inkFadeMs, accessibilityLabel } = props;
  const { background = colors.plate, silhouetteOpacity = 1 } = props;
  const url = resolveAssetUrl(props.silhouetteUrl);
  const field = props.look === 'field';
  const ink = useMemo(() => ({ tint, monogram }), [tint, monogram]);
  return (
    <View
      // In browsers, screen readers ignore the label of an element without a role.
      {...(accessibilityLabel != null && { accessible: true, role: 'img' })}
      aria-label={accessibilityLabel ?? undefined}
      style={[
        styles.plate,
        { width: side, height: side, backgroundColor: background },
        props.style,
      ]}
    >
      {hatched && <HatchGrid size={side} />}
      <CrossFade
        content={ink}
        fades={() => Boolean(inkFadeMs)}
        ms={inkFadeMs ?? 0}
        style={StyleSheet.absoluteFill}
      >
        {(shown) => (
          <InkLayer
            key={url}
            {...shown}
            {...{ side, url, field, hatched, background, silhouetteOpacity }}
          />
        )}
      </CrossFade>
    </View>
  );
});

type LayerProps = {
  side: number;
  url: string | null;
  tint: string;
  monogram: string;
  field: boolean;
  hatched: boolean;
  background: string;
  silhouetteOpacity: number;
};

/** Offsets of the copies that together form the outline. */
const outline = [-plateOutline, 0, plateOutline]
  .flatMap((x) => [-plateOutline, 0, plateOutline].map((y): [number, number] => [x, y]))
  .filter(([x, y]) => x !== 0 || y !== 0);

function InkLayer(props: LayerProps) {
  const { side, url, tint, monogram, field, hatched, background, silhouetteOpacity } = props;
  const { opacity, failed, picture } = usePictureFade(url, duration.fast);
  const pictured = url !== null && !failed;

  const fontSize = Math.round(side * plateMonogramRatio);
  const letters = field
    ? { fontFamily: font.extraBold, color: tint }
    : { fontFamily: fontMono, color: colors.text, opacity: plateMonogramOpacity };
  const pictureSide = Math.round(side * plateContentRatio);

  const image = (color: string, [left, top] = [0, 0], handlers: ImageProps = picture) => (
    <Image
      key={`${left} ${top}`}
      {...handlers}
      source={{ uri: url ?? undefined }}
      resizeMode="contain"
      tintColor={color}
      style={[
        styles.image,
        { left, top, width: pictureSide, height: pictureSide, opacity: silhouetteOpacity },
      ]}
    />
  );

  return (
    <>
      <Animated.View style={[styles.layer, pictured && { opacity: Animated.subtract(1, opacity) }]}>
        <Text
          fixed
          numberOfLines={1}
          style={[letters, { fontSize, lineHeight: Math.round(fontSize * monogramLine) }]}
        >
          {monogram}
        </Text>
      </Animated.View>
      {pictured && (
        <View style={styles.layer}>
          <Animated.View
            {...fadesAsOne}
            style={{ width: pictureSide, height: pictureSide, opacity }}
          >
            {field && hatched && outline.map((shift) => image(tint, shift, { fadeDuration: 0 }))}
            {image(field && hatched ? background : tint)}
          </Animated.View>
        </View>
      )}
    </>
  );
}

const monogramLine = 1.1;

const styles = StyleSheet.create({
  plate: { borderRadius: radius.md, overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  image: { position: 'absolute' },
});
