import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, Ellipse, Path, RadialGradient, Stop } from 'react-native-svg';
import { posterGeom, posterInk, posterLight, posterStudy, posterText } from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';
import {
  type PosterPreset,
  posterFinish,
  posterHeight,
  posterPlateLayout,
  posterPresetFor,
  posterStarsWidth,
  posterTopTier,
} from '../posterGeometry';
import { posterGridPath, posterGridRadius, posterPlatePath } from '../posterPaths';
import { studyStarsPath } from '../studyStarsPath';
import { placedSparks, sparksPath } from './sparkPlaces';
import { useSvgId } from './useSvgId';

type Props = {
  width: number;
  tier: number;
  field: string;
  plateFill: string;
  /** From step 1 on, the stars are shown at the bottom of the plate. */
  studyStep: number;
  starInk: string;
};

const lastGrid = { width: 0, path: '' };

/** Cached, because all posters of a list have the same grid. */
function gridPath(width: number, artH: number): string {
  if (lastGrid.width !== width) {
    Object.assign(lastGrid, { width, path: posterGridPath(width, artH) });
  }
  return lastGrid.path;
}

/**
 * Everything on a static poster that does not depend on the creature, as one SVG. Lists show many
 * posters, and each extra view slows them down. A reveal animates the same parts as separate views.
 */
export const PosterGround = memo(function PosterGround(props: Props) {
  const { width, tier, field, plateFill, studyStep, starInk } = props;
  const id = useSvgId();
  const height = posterHeight(width);
  const artH = posterGeom.artH * height;
  const style = posterFinish(tier);
  const { halo, grid, blob } = posterGeom;
  const preset = posterPresetFor(width);
  const plate = posterPlateLayout(width, preset);
  const drawn = Math.ceil(plate.height) + 1;
  const haloH = halo.h * height;
  const stops = (fadeAt: number) => [
    <Stop key="centre" offset={0} stopColor={posterLight} stopOpacity={1} />,
    <Stop key="faded" offset={fadeAt} stopColor={posterLight} stopOpacity={0} />,
  ];
  const blobMiddle = { x: (blob.x + blob.w / 2) * width, y: (blob.y + blob.h / 2) * height };
  const sparks = placedSparks(tier, width, artH);
  const centre = { cx: grid.cx * width, cy: grid.cy * artH };
  return (
    <Svg
      width={width}
      height={height}
      style={[styles.ground, tier !== posterTopTier && { backgroundColor: field }]}
    >
      {(style.halo > 0 || style.grid > 0) && (
        <Defs>
          {style.halo > 0 && (
            <RadialGradient id={`${id}h`} cx="50%" cy="50%" r="50%" fx="50%" fy="50%">
              {stops(halo.fadeAt)}
            </RadialGradient>
          )}
          {style.grid > 0 && (
            <RadialGradient
              id={`${id}g`}
              gradientUnits="userSpaceOnUse"
              {...centre}
              fx={centre.cx}
              fy={centre.cy}
              r={posterGridRadius(width, artH)}
            >
              {stops(grid.fadeAt)}
            </RadialGradient>
          )}
        </Defs>
      )}
      {style.halo > 0 && (
        <Ellipse
          cx={halo.cx * width}
          cy={halo.cy * haloH}
          rx={halo.rx * width}
          ry={halo.ry * haloH}
          fill={`url(#${id}h)`}
          fillOpacity={style.halo}
        />
      )}
      {style.grid > 0 && (
        <Path
          d={gridPath(width, artH)}
          stroke={`url(#${id}g)`}
          strokeOpacity={style.grid}
          strokeWidth={grid.line}
        />
      )}
      <Ellipse
        cx={blobMiddle.x}
        cy={blobMiddle.y}
        rx={(blob.w * width) / 2}
        ry={(blob.h * height) / 2}
        transform={`rotate(${blob.rotateDeg} ${blobMiddle.x} ${blobMiddle.y})`}
        fill={mixInk(field, posterInk, blob.darken)}
        fillOpacity={style.blob}
      />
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
