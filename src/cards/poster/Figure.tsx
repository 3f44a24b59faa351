import type { ReactNode } from 'react';
import {
  Animated,
  Image,
  type ImageProps,
  type ImageSourcePropType,
  StyleSheet,
  View,
} from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { fontSerif } from '@/tokens/palette';
import {
  posterGeom,
  posterInk,
  posterMonogramTracking,
  posterPhotoUnderlayMix,
  posterReveal,
} from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';
import type { PosterBox } from '../posterGeometry';
import { type PosterAssembly, type PosterContentKind, posterAssemblyBar } from '../posterTexts';
import { usePictureFade } from '../usePictureFade';
import { PosterLayer } from './PosterLayer';
import { interpolate, type Progress } from './posterTracks';

type Props = {
  box: PosterBox;
  field: string;
  content: PosterContentKind;
  /** Shown until the image has loaded, or if there is none. */
  letter: string;
  letterFrame: { fontSize: number; top: number };
  /** Position of the image in the figure box. */
  pictureFrame: { top: number; height: number };
  silhouette: ImageSourcePropType | null;
  photo: ImageSourcePropType | null;
  imageFailed: boolean;
  onError: () => void;
  assembly?: PosterAssembly | null;
};

/** The creature's image over its monogram. Change the React `key` together with the image. */
export function Figure({ assembly, ...props }: Props) {
  const source = props.photo ?? props.silhouette;
  const { uri = null } = Object(source) as { uri?: string };
  const { opacity: fade, covers, picture } = usePictureFade(uri, posterReveal.imageCrossfade);
  const { onLoad, onError } = picture;
  const failed = () => {
    onError();
    props.onError();
  };
  const { box, pictureFrame } = props;
  if (covers && props.content === 'silhouette' && props.silhouette) {
    const { left, top, width } = box;
    const place = { left, top: top + pictureFrame.top, width, height: pictureFrame.height };
    return <Silhouette source={props.silhouette} style={[styles.alone, place]} onError={failed} />;
  }
  const copy = <Copy {...props} fade={fade} covers={covers} onLoad={onLoad} onError={failed} />;
  if (props.content !== 'assembly' || !assembly) return <Place box={box}>{copy}</Place>;

  // The found fraction is opaque from the bottom up, over a faint image of the whole creature.
  const { ratio } = posterAssemblyBar(assembly.done, assembly.total);
  const hidden = pictureFrame.top + (1 - ratio) * pictureFrame.height;
  return (
    <Place box={box}>
      <View style={styles.ghost}>{copy}</View>
      <View style={[styles.found, { height: box.height - hidden }]}>
        <Copy {...props} fade={fade} covers={covers} onError={undefined} />
      </View>
    </Place>
  );
}

const Place = ({ box, children }: { box: PosterBox; children: ReactNode }) => (
  <View style={[styles.place, box]} aria-hidden>
    {children}
  </View>
);

const Silhouette = ({ tintColor = posterInk, ...props }: ImageProps) => (
  <Image {...props} fadeDuration={0} resizeMode="contain" tintColor={tintColor} />
);

type CopyProps = Omit<Props, 'assembly' | 'onError'> & {
  fade: Progress;
  /** True if the image is opaque from the first render, so the monogram is not needed. */
  covers: boolean;
  onLoad?: () => void;
  onError?: () => void;
};

function Copy(props: CopyProps) {
  const { box, field, content, letter, letterFrame, fade, covers, onLoad, onError } = props;
  const photo = content === 'photo' ? props.photo : null;
  const silhouette = props.silhouette;
  const pictured = !props.imageFailed && (props.photo ?? silhouette) !== null;
  const { fontSize, top } = letterFrame;
  const place = [styles.picture, props.pictureFrame];
  return (
    <View style={[styles.copy, { width: box.width, height: box.height }]}>
      {!(covers && pictured) && (
        <Animated.View
          style={[
            styles.letter,
            { top: top + letterDrop * fontSize },
            pictured && { opacity: interpolate(fade, 1, 0) },
          ]}
        >
          <Text
            fixed
            style={[
              styles.letterText,
              { fontSize, lineHeight: fontSize, letterSpacing: posterMonogramTracking * fontSize },
            ]}
          >
            {letter}
          </Text>
        </Animated.View>
      )}
      {pictured && (
        <PosterLayer moves={!covers} style={[styles.pictures, !covers && { opacity: fade }]}>
          {silhouette && (
            <Silhouette
              source={silhouette}
              tintColor={photo ? mixInk(field, posterInk, posterPhotoUnderlayMix) : undefined}
              style={place}
              onLoad={photo ? undefined : onLoad}
              onError={photo ? undefined : onError}
            />
          )}
          {photo && (
            <Image
              source={photo}
              fadeDuration={0}
              resizeMode="contain"
              style={place}
              onLoad={onLoad}
              onError={onError}
            />
          )}
        </PosterLayer>
      )}
    </View>
  );
}

/** Capitals sit above the middle of their line box. This fraction of the font size centres them. */
const letterDrop = 0.06;

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  alone: { position: 'absolute' },
  ghost: { ...StyleSheet.absoluteFill, opacity: posterGeom.ghostAlpha },
  found: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden' },
  copy: { position: 'absolute', left: 0, bottom: 0 },
  letter: { position: 'absolute', left: 0, right: 0 },
  letterText: {
    fontFamily: fontSerif,
    fontWeight: 'bold',
    color: posterInk,
    textAlign: 'center',
    includeFontPadding: false,
  },
  pictures: StyleSheet.absoluteFill,
  picture: { position: 'absolute', left: 0, width: '100%' },
});
