import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import { posterPlateLayout, posterPresetFor } from '../posterGeometry';
import { posterPlatePath } from '../posterPaths';

type Props = { width: number; fill: string };

export const PlateShape = memo(function PlateShape({ width, fill }: Props) {
  const { height, slant } = posterPlateLayout(width, posterPresetFor(width));
  // Extends a whole pixel below the card, which clips it. Otherwise a line of the background would
  // show.
  const drawn = Math.ceil(height) + 1;
  return (
    <Svg width={width} height={drawn}>
      <Path d={posterPlatePath(width, drawn, slant)} fill={fill} />
    </Svg>
  );
});
