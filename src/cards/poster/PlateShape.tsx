import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import type { PosterPlateLayout } from '../posterGeometry';
import { posterPlatePath } from '../posterPaths';

type Props = { width: number; plate: PosterPlateLayout; fill: string };

export const PlateShape = memo(
  function PlateShape({ width, plate: { height, slant }, fill }: Props) {
    // Extends a whole pixel below the card, which clips it. Otherwise a line of the background
    // would show.
    const drawn = Math.ceil(height) + 1;
    return (
      <Svg width={width} height={drawn}>
        <Path d={posterPlatePath(width, drawn, slant)} fill={fill} />
      </Svg>
    );
  },
  (before, after) => before.width === after.width && before.fill === after.fill,
);
