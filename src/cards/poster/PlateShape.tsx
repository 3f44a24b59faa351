import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import type { PosterPlateLayout } from '../posterGeometry';
import { posterPlatePath } from '../posterPaths';

type Props = { width: number; plate: PosterPlateLayout; fill: string };

export const PlateShape = memo(
  function PlateShape({ width, plate: { height, slant }, fill }: Props) {
    return (
      <Svg width={width} height={height}>
        <Path d={posterPlatePath(width, height, slant)} fill={fill} />
      </Svg>
    );
  },
  (before, after) => before.width === after.width && before.fill === after.fill,
);
