import { memo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { Kind, Tier, Track } from '@/contract/card';
import { Press } from '@/foundation/ui/Press';
import { colors } from '@/tokens/palette';
import {
  posterGeom,
  posterGlint,
  posterGlow,
  posterReveal,
  posterSeal,
  posterTagRadius,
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
import { PosterLayer } from './poster/PosterLayer';
import { along, appear, type PosterRevealTracks } from './poster/posterTracks';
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

export type CardPosterProps = {
  width: number;
  track: Track;
  kind: Kind;
  era: EraToken;
  finish: Tier;
  seal?: boolean;
  name: string;
  subtitle?: string | null;
  /** Its first letter stands in for a missing picture; that of `name` without it. */
  latinName?: string | null;
  nameIsLatin?: boolean;
  silhouetteUrl?: string | null;
  /** A silhouette of the app's own; wins over `silhouetteUrl`. */
  silhouetteAsset?: ImageSourcePropType | null;
  photoUrl?: string | null;
  extant?: boolean;
  /** Parts of a creature that is still being put together. */
  assembly?: PosterAssembly | null;
  copies: number;
  placeName?: string | null;
  age?: AgeRange | null;
  /** How many kinds of creature were found at a place. */
  placeGenera?: number | null;
  /** An unset poster shows its frame only. */
  state?: 'collected' | 'unset';
  studyStep?: number | null;
  /** Drives a reveal; without it the poster stands complete. */
  reveal?: PosterRevealTracks;
  onPress?: () => void;
  /** Least gap between the corner tags and the letter of a full poster. */
  monogramTagGap?: number;
};

const glintTier = 2;

/** A card as its poster: the same picture every time, at any width. */
export const CardPoster = memo(function CardPoster(props: CardPosterProps) {
  const { width, track, era, name, assembly, copies, reveal, onPress } = props;
  const { t } = useTranslation();
  const [failedImage, setFailedImage] = useState<unknown>(null);

  const height = posterHeight(width);
  const preset = posterPresetFor(width);
  const unset = props.state === 'unset';
  const tier = posterTier(rarityLevel(props.finish));
  const field = unset ? colors.surface : eraFieldColor(era.ink);
  const corners = { borderRadius: posterGeom.cornerRadius * width };

  const silhouette = props.silhouetteAsset ?? resolveAssetUrl(props.silhouetteUrl);
  const photo = resolveAssetUrl(props.photoUrl);
  const image = photo ?? silhouette;
  const imageFailed = image !== null && image === failedImage;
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
  // What was revealed keeps its layers: another drawing in their place would flicker.
  const moved = useRef(false);
  if (reveal) moved.current = true;
  const rests = !moved.current && !unset && track === 'SPECIES';

  const poster = (
    <>
      {posterFinish(tier).glow && !unset && (
        <PosterLayer
          moves={!rests}
          style={[styles.glow, corners, reveal && { opacity: reveal.glow }]}
        />
      )}
      <View style={[styles.card, corners]}>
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
          rests={rests}
          plateFill={plateInks(tier, unset).fill}
        >
          {track === 'SPECIES' && (
            <Figure
              key={typeof image === 'string' ? image : 'asset'}
              box={posterFigureBox(width)}
              field={field}
              content={content}
              letter={
                assembling ? posterHiddenLetter : posterMonogramLetter(props.latinName || name)
              }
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
              onError={() => setFailedImage(image)}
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
              transform: [{ translateY: along(reveal.plate, posterReveal.plate.lift, 0) }],
            },
          ]}
        >
          <Plate
            width={width}
            preset={preset}
            layout={plate}
            tier={tier}
            unset={unset}
            name={name}
            nameIsLatin={props.nameIsLatin === true}
            subtitle={props.subtitle}
            assembly={assembling}
            extant={props.extant ? labels.extant : null}
            copies={copies > 1 ? t('card.copies', { count: copies }) : null}
            foot={posterFootText(t, { ...props, content })}
            studied={track === 'SPECIES' && !assembling && !unset}
            studyStep={props.studyStep ?? 0}
            placeName={props.placeName}
            shapeless={rests}
            rarity={
              <PosterLayer
                moves={!rests}
                style={[
                  appear(reveal?.rarity, posterReveal.rarity.scaleFrom),
                  assembling && styles.invisible,
                ]}
              >
                <RarityTag
                  text={labels.rarity}
                  tier={tier}
                  preset={preset}
                  radius={posterTagRadius}
                />
              </PosterLayer>
            }
          />
        </PosterLayer>
        {reveal && tier === glintTier && !unset && (
          <PosterGlint width={width} height={height} value={reveal.glint} peak={posterGlint.peak} />
        )}
      </View>
    </>
  );

  return onPress ? (
    <Press
      label={labels.a11y}
      onPress={onPress}
      style={(pressed) => [{ width, height }, pressed && styles.pressed]}
    >
      {poster}
    </Press>
  ) : (
    <View accessible role="img" aria-label={labels.a11y} style={{ width, height }}>
      {poster}
    </View>
  );
});

/** Rocks are layers, and places are real, whatever their record says. */
function shownKind(track: Track, kind: Kind): Kind | 'STRATUM' {
  if (track === 'STRATUM') return 'STRATUM';
  return track === 'PLACE' ? 'CONFIRMED' : kind;
}

const imageSource = (image: ImageSourcePropType | string | null): ImageSourcePropType | null =>
  typeof image === 'string' ? { uri: image } : image;

const styles = StyleSheet.create({
  glow: { ...StyleSheet.absoluteFill, boxShadow: posterGlow },
  card: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  plate: { position: 'absolute', left: 0, right: 0 },
  invisible: { opacity: 0 },
  pressed: { transform: [{ scale: 0.97 }] },
});
