import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Track } from '@/contract/card';
import { Text } from '@/foundation/ui/Text';
import { radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import {
  posterGeom,
  posterInk,
  posterPaper,
  posterReveal,
  posterRim,
  posterSeal,
  posterSealStamp,
  posterSourceMix,
  posterSourcePad,
  posterSourceScrim,
  posterTagRadius,
} from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';
import type { EraToken } from '../eras';
import {
  type PosterPreset,
  posterFigureBox,
  posterFinish,
  posterHeight,
  posterPlateLayout,
  posterSealBox,
  posterSourceBottom,
  posterTagScale,
  posterTopTier,
} from '../posterGeometry';
import type { PosterLabels } from '../posterTexts';
import { Blob } from './Blob';
import { CornerTag } from './CornerTag';
import { HaloAndGrid } from './HaloAndGrid';
import { PlaceUnderlay } from './PlaceUnderlay';
import { PosterLayer } from './PosterLayer';
import { appear, interpolate, type PosterRevealTracks, type Progress } from './posterTracks';
import { SealRosette, sealRestRotate } from './SealRosette';
import { SingularField } from './SingularField';
import { Sparks } from './Sparks';
import { StratumUnderlay } from './StratumUnderlay';

type Props = {
  width: number;
  preset: PosterPreset;
  track: Track;
  era: EraToken;
  tier: number;
  field: string;
  unset: boolean;
  labels: PosterLabels;
  kindFilled: boolean;
  seal: boolean;
  reveal?: PosterRevealTracks;
  /**
   * Everything that does not depend on the creature, as one SVG. Only for posters that have never
   * been animated.
   */
  ground?: ReactNode;
  /** The creature's figure, if the track has one. */
  children?: ReactNode;
};

/** Everything above the name plate: background, light, figure, tags and seal. */
export function Art(props: Props) {
  const { width, preset, track, era, tier, field, unset, labels, seal, reveal, ground } = props;
  const rests = Boolean(ground);
  const height = posterHeight(width);
  const artH = posterGeom.artH * height;
  const bleed = posterPlateLayout(width, preset).slant;
  const haloH = posterGeom.halo.h * height;
  const style = posterFinish(tier);
  const gleams = tier === posterTopTier && !unset;
  const inset = posterGeom.cornerInset * width;
  const tagScale = posterTagScale([labels.eraTag, labels.kindTag], width, preset);
  const tag = { preset, field, textScale: tagScale ?? 1 };

  return (
    <PosterLayer
      moves={!rests}
      style={[
        styles.fill,
        !gleams && { backgroundColor: field },
        appear(reveal?.figure, posterReveal.figure.scaleFrom),
      ]}
    >
      {gleams && <SingularField width={width} height={height} field={field} />}
      {ground}
      {track === 'STRATUM' && (
        <StratumUnderlay width={width} height={artH} bleed={bleed} field={field} glare={gleams} />
      )}
      {track === 'PLACE' && (
        <PlaceUnderlay width={width} height={artH} bleed={bleed} eraInk={era.ink} />
      )}
      {!rests && !unset && style.grid + style.halo > 0 && (
        <Animated.View style={[styles.top, reveal && { opacity: reveal.finish }]}>
          <HaloAndGrid
            width={width}
            height={haloH}
            artH={artH}
            halo={style.halo}
            grid={track === 'SPECIES' ? style.grid : 0}
          />
        </Animated.View>
      )}
      {!rests && !unset && track !== 'STRATUM' && (
        <Blob width={width} height={height} field={field} opacity={style.blob} />
      )}
      {!rests && !unset && <Sparks width={width} artH={artH} tier={tier} reveal={reveal} />}
      {unset ? (
        <View style={[styles.figure, posterFigureBox(width)]} aria-hidden>
          <Text style={styles.noValue}>{labels.noValue}</Text>
        </View>
      ) : (
        props.children
      )}
      {preset === 'full' && !unset && (
        <View
          style={[
            styles.source,
            { left: inset, bottom: posterSourceBottom(width) },
            track === 'SPECIES' && {
              backgroundColor: mixInk(field, posterInk, posterSourceMix),
              boxShadow: rim(field),
            },
          ]}
        >
          <Text fixed style={styles.sourceText}>
            {labels.source}
          </Text>
        </View>
      )}
      {seal && <Seal width={width} field={field} value={reveal?.seal} />}
      <CornerTag {...tag} at={{ top: inset, left: inset }} text={labels.eraTag} filled />
      {tagScale !== null && (
        <CornerTag
          {...tag}
          at={{ top: inset, right: inset }}
          text={labels.kindTag}
          filled={props.kindFilled}
        />
      )}
    </PosterLayer>
  );
}

/** Separates the seal and tags from a figure of the same colour. */
const rim = (field: string) => `0 0 0 ${posterRim}px ${field}`;

function Seal({ width, field, value }: { width: number; field: string; value?: Progress }) {
  const { size, right, bottom } = posterSealBox(width);
  const { scaleFrom, rotateFrom } = posterSealStamp;
  const stamp = value && {
    opacity: value,
    transform: [
      { rotate: interpolate(value, `${rotateFrom}deg`, `${posterSeal.rotateDeg}deg`) },
      { scale: interpolate(value, scaleFrom, 1) },
    ],
  };
  return (
    <Animated.View
      style={[
        styles.seal,
        { right, bottom, boxShadow: rim(field) },
        stamp ?? { transform: sealRestRotate },
      ]}
    >
      <SealRosette size={size} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  top: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
  figure: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  noValue: { ...type.readoutLg, color: colors.noDataInk },
  source: {
    position: 'absolute',
    borderRadius: posterTagRadius,
    paddingHorizontal: posterSourcePad.x,
    paddingVertical: posterSourcePad.y,
    backgroundColor: posterSourceScrim,
  },
  sourceText: { ...type.tick, color: posterPaper },
  seal: { position: 'absolute', borderRadius: radius.pill },
});
