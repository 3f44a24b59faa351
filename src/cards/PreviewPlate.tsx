import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Image, StyleSheet, Text, View } from 'react-native';
import { duration, plateContentRatio, plateOutline, radius } from '@/foundation/tokens/layout';
import { colors, font } from '@/foundation/tokens/palette';
import { HatchGrid } from '@/foundation/ui/HatchGrid';
import { fadeTo } from '@/foundation/ui/runTo';
import { resolveAssetUrl } from './assetUrls';
import { plateMonogramRatio } from './cardMeasures';

type Props = {
  side: number;
  silhouetteUrl: string | null;
  tint: string;
  /** Shown where there is no picture. */
  monogram: string;
  /** A creature that could have lived: a grid under the figure. */
  hatched: boolean;
  /** A change of tint or letters fades in over this time. */
  inkFadeMs?: number;
  accessibilityLabel: string;
};

type Ink = { tint: string; monogram: string };

/** A square tile with a creature's silhouette, or two letters of its name. */
export const PreviewPlate = memo(function PreviewPlate(props: Props) {
  const { side, tint, monogram, hatched, inkFadeMs = 0, accessibilityLabel } = props;
  const url = resolveAssetUrl(props.silhouetteUrl);
  const { ink, old, fade } = useInkFade({ tint, monogram }, inkFadeMs);
  const layer = { side, url, hatched };
  return (
    <View
      accessible
      aria-label={accessibilityLabel}
      style={[styles.plate, { width: side, height: side }]}
    >
      {hatched && <HatchGrid size={side} />}
      {old && (
        <Animated.View
          style={[styles.layer, { opacity: Animated.subtract(1, fade) }]}
          key={inkKey(old)}
        >
          <InkLayer {...layer} {...old} startsShown />
        </Animated.View>
      )}
      <Animated.View style={[styles.layer, { opacity: fade }]} key={inkKey(ink)}>
        <InkLayer {...layer} {...ink} startsShown={old !== null} />
      </Animated.View>
    </View>
  );
});

const inkKey = ({ tint, monogram }: Ink) => `${tint}${monogram}`;

/** Keeps the old ink under the new one while that fades in. */
function useInkFade(wanted: Ink, ms: number) {
  const [shown, setShown] = useState({
    ink: wanted,
    old: null as Ink | null,
    fade: new Animated.Value(1),
  });
  if (inkKey(shown.ink) !== inkKey(wanted)) {
    const fades = ms > 0;
    setShown({
      ink: wanted,
      old: fades ? shown.ink : null,
      fade: new Animated.Value(fades ? 0 : 1),
    });
  }

  const { fade } = shown;
  useEffect(() => {
    const run = fadeTo(fade, 1, ms);
    run.start(({ finished }) => {
      if (finished) setShown((latest) => (latest.old ? { ...latest, old: null } : latest));
    });
    return () => run.stop();
  }, [fade, ms]);

  return shown;
}

type LayerProps = Ink & {
  side: number;
  url: string | null;
  hatched: boolean;
  /** A layer that replaces another has its picture at once. */
  startsShown: boolean;
};

/** Where the copies stand whose overlap draws an outline. */
const outline = [-plateOutline, 0, plateOutline]
  .flatMap((x) => [-plateOutline, 0, plateOutline].map((y) => [x, y] as const))
  .filter(([x, y]) => x !== 0 || y !== 0);

function InkLayer(props: LayerProps) {
  const { side, url, tint, monogram, hatched } = props;
  const picture = useRef(new Animated.Value(props.startsShown ? 1 : 0)).current;
  const [failedUrl, setFailedUrl] = useState<string | null>(null);
  const pictured = url !== null && url !== failedUrl;

  const fontSize = Math.round(side * plateMonogramRatio);
  const pictureSide = Math.round(side * plateContentRatio);

  const image = (color: string, [left, top]: readonly [number, number] = [0, 0], main = false) => (
    <Image
      key={`${left} ${top}`}
      source={{ uri: url ?? undefined }}
      resizeMode="contain"
      tintColor={color}
      style={[styles.image, { left, top, width: pictureSide, height: pictureSide }]}
      onLoad={main ? () => fadeTo(picture, 1, duration.fast).start() : undefined}
      onError={main ? () => setFailedUrl(url) : undefined}
    />
  );

  return (
    <>
      <Animated.View
        style={{
          opacity: pictured ? Animated.subtract(1, picture) : 1,
        }}
      >
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={[
            styles.letters,
            { color: tint, fontSize, lineHeight: Math.round(fontSize * monogramLine) },
          ]}
        >
          {monogram}
        </Text>
      </Animated.View>
      {pictured && (
        <View style={styles.layer}>
          <Animated.View style={{ width: pictureSide, height: pictureSide, opacity: picture }}>
            {hatched ? (
              <>
                {outline.map((shift) => image(tint, shift))}
                {image(colors.plate, undefined, true)}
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
  plate: { borderRadius: radius.md, overflow: 'hidden', backgroundColor: colors.plate },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  letters: { fontFamily: font.extraBold },
  image: { position: 'absolute' },
});
