import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { posterGeom, posterLight, posterStudy, posterText } from '@/tokens/posterTokens';
import {
  type PosterPreset,
  posterFinish,
  posterHeight,
  posterPlateLayout,
  posterPresetFor,
  posterStarsWidth,
  posterTopTier,
} from '../posterGeometry';
import { posterPlatePath } from '../posterPaths';
import { studyStarsPath } from '../studyStarsPath';
import { BlobShape } from './Blob';
import { HaloAndGridShapes } from './HaloAndGrid';
import { placedSparks, sparksPath } from './sparkPlaces';

type Props = {
  width: number;
  tier: number;
  field: string;
  plateFill: string;
  /** From step 1 on, the stars are shown at the bottom of the plate. */
  studyStep: number;
  starInk: string;
};

/**
 * Everything on a static poster that does not depend on the creature, as one SVG. Lists show many
 * posters, and each extra view slows them down. A reveal animates the same parts as separate views.
 */
export const PosterGround = memo(function PosterGround(props: Props) {
  const { width, tier, field, plateFill, studyStep, starInk } = props;
  const height = posterHeight(width);
  const artH = posterGeom.artH * height;
  const { halo, grid, blob } = posterFinish(tier);
  const preset = posterPresetFor(width);
  const plate = posterPlateLayout(width, preset);
  const drawn = Math.ceil(plate.height) + 1;
  const sparks = placedSparks(tier, width, artH);
  return (
    <Svg
      width={width}
      height={height}
      style={[styles.ground, tier !== posterTopTier && { backgroundColor: field }]}
    >
      <HaloAndGridShapes
        width={width}
        height={posterGeom.halo.h * height}
        {...{ artH, halo, grid }}
      />
      <BlobShape {...{ width, height, field }} opacity={blob} />
      {sparks.length > 0 && <Path d={sparksPath(sparks)} fill={posterLight} />}
      <Path
        d={posterPlatePath(width, drawn, plate.slant)}
        transform={`translate(0 ${plate.top})`}
        fill={plateFill}
      />
      {studyStep > 0 && (
        <Path d={starsPath(width, preset, studyStep)} fill={starInk} fillRule="evenodd" />
      )}
    </Svg>
  );
});

/** Aligned with the right end of the plate's texts. */
function starsPath(width: number, preset: PosterPreset, step: number): string {
  const { top, foot, padX } = posterPlateLayout(width, preset);
  const { star } = posterStudy[preset];
  const x = width - padX - posterStarsWidth(preset);
  const y = top + foot.top + (posterText[preset].foot.line - star) / 2;
  return studyStarsPath(step, posterStudy[preset], x, y);
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
