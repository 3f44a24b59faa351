import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { HatchGrid } from '@/foundation/ui/HatchGrid';
import { fadeTo, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { duration, plateContentRatio, plateOutline, radius } from '@/tokens/layout';
import { colors, font, fontMono } from '@/tokens/palette';
import { resolveAssetUrl } from './assetUrls';
import { plateMonogramOpacity, plateMonogramRatio } from './cardMeasures';
import { isPictureSeen, notePictureSeen } from './seenPictures';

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

type Ink = { tint: string; monogram: string };

/** A square tile with a creature's silhouette, or a monogram. */
export const PreviewPlate = memo(function PreviewPlate(props: Props) {
  const { side, tint, monogram, hatched, inkFadeMs, accessibilityLabel } = props;
  const { background = colors.plate, silhouetteOpacity = 1 } = props;
  const url = resolveAssetUrl(props.silhouetteUrl);
  const field = props.look === 'field';
  const { ink, old, fade, layer } = useInkFade({ tint, monogram }, field ? (inkFadeMs ?? 0) : 0);
  /**
   * URL of the image that has already been shown. With a new tint it appears at once, without the
   * monogram.
   */
  const seenUrl = useRef<string | null>(null);
  const look = { side, url, field, hatched, background, silhouetteOpacity, seenUrl };
  return (
    <View
      accessible={accessibilityLabel != null}
      aria-label={accessibilityLabel ?? undefined}
      style={[
        styles.plate,
        { width: side, height: side, backgroundColor: background },
        props.style,
      ]}
    >
      {hatched && <HatchGrid size={side} />}
      {old && (
        <Animated.View
          style={[styles.layer, { opacity: Animated.subtract(1, fade) }]}
          key={`${layer - 1} ${url}`}
        >
          <InkLayer {...look} {...old} />
        </Animated.View>
      )}
      <Animated.View style={[styles.layer, { opacity: fade }]} key={`${layer} ${url}`}>
        <InkLayer {...look} {...ink} />
      </Animated.View>
    </View>
  );
});

const inkKey = ({ tint, monogram }: Ink) => `${tint}${monogram}`;

/** Cross-fades from the previous tint and monogram to the new ones. */
function useInkFade(wanted: Ink, ms: number) {
  const [shown, setShown] = useState({
    ink: wanted,
    old: null as Ink | null,
    fade: new Animated.Value(1),
    /** Part of the React key. Increases only when a new layer has to fade in. */
    layer: 0,
  });
  if (inkKey(shown.ink) !== inkKey(wanted)) {
    const fades = ms > 0;
    setShown({
      ink: wanted,
      old: fades ? shown.ink : null,
      fade: new Animated.Value(fades ? 0 : 1),
      layer: shown.layer + (fades ? 1 : 0),
    });
  }

  const { fade } = shown;
  useEffect(() => {
    return play(fadeTo(fade, 1, ms), () =>
      setShown((latest) => (latest.old ? { ...latest, old: null } : latest)),
    );
  }, [fade, ms]);

  return shown;
}

type LayerProps = Ink & {
  side: number;
  url: string | null;
  field: boolean;
  hatched: boolean;
  background: string;
  silhouetteOpacity: number;
  seenUrl: { current: string | null };
};

/** Offsets of the copies that together form the outline. */
const outline = [-plateOutline, 0, plateOutline]
  .flatMap((x) => [-plateOutline, 0, plateOutline].map((y) => [x, y] as const))
  .filter(([x, y]) => x !== 0 || y !== 0);

function InkLayer(props: LayerProps) {
  const { side, url, tint, monogram, field, hatched, background, silhouetteOpacity } = props;
  const { seenUrl } = props;
  const picture = useRef(
    new Animated.Value(url !== null && (url === seenUrl.current || isPictureSeen(url)) ? 1 : 0),
  ).current;
  const [failedUrl, setFailedUrl] = useState<string | null>(null);
  const pictured = url !== null && url !== failedUrl;

  const fontSize = Math.round(side * plateMonogramRatio);
  const letters = field
    ? { fontFamily: font.extraBold, color: tint }
    : { fontFamily: fontMono, color: colors.text };
  const letterOpacity = field ? 1 : plateMonogramOpacity;
  const pictureSide = Math.round(side * plateContentRatio);

  const showPicture = () => {
    seenUrl.current = url;
    if (url !== null) notePictureSeen(url);
    fadeTo(picture, 1, duration.fast).start();
  };
  const image = (color: string, [left, top]: readonly [number, number] = [0, 0], main = false) => (
    <Image
      key={`${left} ${top}`}
      source={{ uri: url ?? undefined }}
      fadeDuration={0}
      resizeMode="contain"
      tintColor={color}
      style={[
        styles.image,
        { left, top, width: pictureSide, height: pictureSide, opacity: silhouetteOpacity },
      ]}
      onLoad={main ? showPicture : undefined}
      onError={main ? () => setFailedUrl(url) : undefined}
    />
  );

  return (
    <>
      <Animated.View
        style={{
          opacity: pictured
            ? picture.interpolate({ inputRange: [0, 1], outputRange: [letterOpacity, 0] })
            : letterOpacity,
        }}
      >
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
          <Animated.View style={{ width: pictureSide, height: pictureSide, opacity: picture }}>
            {field && hatched ? (
              <>
                {outline.map((shift) => image(tint, shift))}
                {image(background, undefined, true)}
              </>
            ) : (
              image(tint, undefined, true)
            )}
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
