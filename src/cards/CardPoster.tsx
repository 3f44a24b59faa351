import { memo, type Ref, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  type HostInstance,
  type ImageSourcePropType,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import type { CardKind, Tier, Track } from '@/contract/card';
import { Press } from '@/foundation/ui/Press';
import { TouchFloor } from '@/foundation/ui/TouchFloor';
import { colors } from '@/tokens/palette';
import {
  posterGeom,
  posterGlint,
  posterGlow,
  posterReveal,
  posterSeal,
} from '@/tokens/posterTokens';
import { resolveAssetUrl } from './assetUrls';
import type { AgeRange } from './cardAge';
import { rarityLevel } from './cardFinish';
import { labelCardKind, labelCardRarity, labelTrack } from './cardLabels';
import { eraFieldColor } from './eraColors';
import type { EraToken } from './eras';
import { Art } from './poster/Art';
import { Figure } from './poster/Figure';
import { Plate, plateInks } from './poster/Plate';
import { PosterGlint } from './poster/PosterGlint';
import { PosterGround } from './poster/PosterGround';
import { PosterLayer } from './poster/PosterLayer';
import { appear, interpolate, type PosterRevealTracks } from './poster/posterTracks';
import { RarityTag } from './poster/RarityTag';
import {
  posterFigureBox,
  posterFinish,
  posterHeight,
  posterMonogramFrame,
  posterPictureFrame,
  posterPlateLayout,
  posterPresetFor,
  posterTier,
} from './posterGeometry';
import {
  type PosterAssembly,
  posterContentKind,
  posterFootText,
  posterHiddenLetter,
  posterKindTag,
  posterLabels,
  posterMonogramLetter,
} from './posterTexts';
import { useFailedImage } from './useFailedImage';

export type CardPosterProps = {
  width: number;
  track: Track;
  kind: CardKind;
  era: EraToken;
  finish: Tier;
  seal?: boolean;
  name: string;
  subtitle?: string | null;
  /** Without an image, the poster shows the first letter of this name, or else of `name`. */
  latinName?: string | null;
  nameIsLatin?: boolean;
  silhouetteUrl?: string | null;
  /** Bundled silhouette. Takes precedence over `silhouetteUrl`. */
  silhouetteAsset?: ImageSourcePropType | null;
  photoUrl?: string | null;
  extant?: boolean;
  /** Parts of a creature that is still being assembled. */
  assembly?: PosterAssembly | null;
  copies: number;
  placeName?: string | null;
  age?: AgeRange | null;
  /** Number of genera found at a place. */
  placeGenera?: number | null;
  /** `unset` renders the frame only. */
  state?: 'collected' | 'unset';
  studyStep?: number | null;
  /** Animates a reveal. Without it the poster is static. */
  reveal?: PosterRevealTracks;
  onPress?: () => void;
  /** Only without `onPress`. */
  ref?: Ref<HostInstance>;
  /** Minimum gap between the corner tags and the monogram of a full poster. */
  monogramTagGap?: number;
};

const glintTier = 2;

export const CardPoster = memo(function CardPoster(props: CardPosterProps) {
  const { width, track, era, name, assembly, copies, reveal, onPress } = props;
  const { t } = useTranslation();

  const height = posterHeight(width);
  const preset = posterPresetFor(width);
  const unset = props.state === 'unset';
  const tier = posterTier(rarityLevel(props.finish));
  const field = unset ? colors.surface : eraFieldColor(era.ink);
  const corners = { borderRadius: posterGeom.cornerRadius * width };

  const silhouette = props.silhouetteAsset ?? resolveAssetUrl(props.silhouetteUrl);
  const photo = resolveAssetUrl(props.photoUrl);
  const image = photo ?? silhouette;
  const { failed: imageFailed, onError } = useFailedImage(image);
  const content = posterContentKind({
    track,
    photoUrl: photo,
    silhouetteUrl: silhouette,
    imageFailed,
    assembly,
  });
  const assembling = content === 'assembly' ? (assembly ?? null) : null;

  const kind = shownKind(track, props.kind);
  const seal =
    props.seal === true &&
    track === 'SPECIES' &&
    !assembling &&
    !unset &&
    (preset === 'full' || posterSeal.onTile);
  const labels = posterLabels(t, {
    era,
    preset,
    kind,
    kindSpoken: kind === 'STRATUM' ? labelTrack(t, kind) : labelCardKind(t, kind),
    content,
    rarity: labelCardRarity(t, props.finish),
    name,
    seal,
  });
  const plate = posterPlateLayout(width, preset);
  const inks = plateInks(tier, unset);
  const studied = track === 'SPECIES' && !assembling && !unset;
  const studyStep = studied ? (props.studyStep ?? 0) : 0;
  const glows = posterFinish(tier).glow && !unset;
  // Keep the animated layers after a reveal: replacing them with the static version would flicker.
  const moved = useRef(false);
  if (reveal) moved.current = true;
  const rests = !moved.current && !unset && track === 'SPECIES';

  // A split screen may have no room for a poster. Texts with a font size of 0 would close the app on
  // Android.
  if (width <= 0) return null;

  const rarity = (place: ViewStyle) => {
    const tag = { text: labels.rarity, tier, preset };
    if (rests) return !assembling && <RarityTag {...tag} style={place} />;
    const look = appear(reveal?.rarity, posterReveal.rarity.scaleFrom);
    return (
      <Animated.View style={[place, look, assembling && styles.invisible]}>
        <RarityTag {...tag} />
      </Animated.View>
    );
  };
  const card = (
    <>
      <Art
        width={width}
        preset={preset}
        track={track}
        era={era}
        tier={tier}
        field={field}
        unset={unset}
        labels={labels}
        kindFilled={posterKindTag(kind).filled}
        seal={seal}
        reveal={reveal}
        ground={
          rests && (
            <PosterGround
              width={width}
              tier={tier}
              field={field}
              plateFill={inks.fill}
              studyStep={studyStep}
              starInk={inks.muted}
            />
          )
        }
      >
        {track === 'SPECIES' && (
          <Figure
            key={typeof image === 'string' ? image : 'asset'}
            box={posterFigureBox(width)}
            field={field}
            content={content}
            letter={assembling ? posterHiddenLetter : posterMonogramLetter(props.latinName || name)}
            letterFrame={posterMonogramFrame(
              width,
              preset,
              preset === 'full',
              props.monogramTagGap,
            )}
            pictureFrame={posterPictureFrame(width, preset)}
            silhouette={imageSource(silhouette)}
            photo={imageSource(photo)}
            imageFailed={imageFailed}
            onError={onError}
            assembly={assembling}
          />
        )}
      </Art>
      <PosterLayer
        moves={!rests}
        style={[
          styles.plate,
          { top: plate.top, height: plate.height },
          reveal && {
            opacity: reveal.plate,
            transform: [{ translateY: interpolate(reveal.plate, posterReveal.plate.lift, 0) }],
          },
        ]}
      >
        <Plate
          width={width}
          preset={preset}
          layout={plate}
          inks={inks}
          unset={unset}
          name={name}
          nameIsLatin={props.nameIsLatin === true}
          subtitle={props.subtitle}
          assembly={assembling}
          extant={props.extant ? labels.extant : null}
          copies={copies > 1 ? t('card.copies', { count: copies }) : null}
          foot={posterFootText(t, { ...props, content })}
          studied={studied}
          studyStep={studyStep}
          placeName={props.placeName}
          rests={rests}
          rarity={rarity}
        />
      </PosterLayer>
      {reveal && tier === glintTier && !unset && (
        <PosterGlint width={width} height={height} value={reveal.glint} peak={posterGlint.peak} />
      )}
    </>
  );
  const poster = rests ? (
    card
  ) : (
    <>
      {glows && (
        <Animated.View
          style={[styles.fill, styles.glow, corners, reveal && { opacity: reveal.glow }]}
        />
      )}
      <View style={[styles.fill, styles.card, corners]}>{card}</View>
    </>
  );
  const size = { width, height };
  const look = rests ? [size, styles.card, corners, glows && styles.glow] : size;

  return onPress ? (
    <Press
      label={labels.a11y}
      onPress={onPress}
      style={(pressed) => [look, pressed && styles.pressed]}
    >
      <TouchFloor />
      {poster}
    </Press>
  ) : (
    <View ref={props.ref} accessible role="img" aria-label={labels.a11y} style={look}>
      <TouchFloor />
      {poster}
    </View>
  );
});

/** Rocks are always strata and places always real finds, whatever `kind` the server sent. */
function shownKind(track: Track, kind: CardKind): CardKind | 'STRATUM' {
  if (track === 'STRATUM') return 'STRATUM';
  return track === 'PLACE' ? 'CONFIRMED' : kind;
}

const imageSource = (image: ImageSourcePropType | string | null): ImageSourcePropType | null =>
  typeof image === 'string' ? { uri: image } : image;

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  glow: { boxShadow: posterGlow },
  card: { overflow: 'hidden' },
  plate: { position: 'absolute', left: 0, right: 0 },
  invisible: { opacity: 0 },
  pressed: { transform: [{ scale: 0.97 }] },
});
