import { memo } from 'react';
import Svg, { Defs, Ellipse, Path, RadialGradient, Stop } from 'react-native-svg';
import { posterGeom, posterLight } from '@/tokens/posterTokens';
import { posterGridPath, posterGridRadius } from '../posterPaths';
import { useSvgId } from './useSvgId';

type Props = {
  width: number;
  /** `height` is that of this layer, `artH` that of the art area, which the grid covers. */
  height: number;
  artH: number;
  /** Opacities. 0 renders nothing. */
  halo: number;
  grid: number;
};

/** A light behind the figure, and a square grid that fades with it. */
export const HaloAndGrid = memo(function HaloAndGrid({ width, height, artH, halo, grid }: Props) {
  const id = useSvgId();
  const { halo: haloGeom, grid: gridGeom } = posterGeom;
  const light = (fadeAt: number) => [
    <Stop key="centre" offset={0} stopColor={posterLight} stopOpacity={1} />,
    <Stop key="faded" offset={fadeAt} stopColor={posterLight} stopOpacity={0} />,
  ];
  return (
    <Svg width={width} height={height}>
      <Defs>
        <RadialGradient id={`${id}h`} cx="50%" cy="50%" r="50%" fx="50%" fy="50%">
          {light(haloGeom.fadeAt)}
        </RadialGradient>
        <RadialGradient
          id={`${id}g`}
          gradientUnits="userSpaceOnUse"
          cx={gridGeom.cx * width}
          cy={gridGeom.cy * artH}
          fx={gridGeom.cx * width}
          fy={gridGeom.cy * artH}
          r={posterGridRadius(width, artH)}
        >
          {light(gridGeom.fadeAt)}
        </RadialGradient>
      </Defs>
      {halo > 0 && (
        <Ellipse
          cx={haloGeom.cx * width}
          cy={haloGeom.cy * height}
          rx={haloGeom.rx * width}
          ry={haloGeom.ry * height}
          fill={`url(#${id}h)`}
          fillOpacity={halo}
        />
      )}
      {grid > 0 && (
        <Path
          d={posterGridPath(width, artH)}
          stroke={`url(#${id}g)`}
          strokeOpacity={grid}
          strokeWidth={gridGeom.line}
        />
      )}
    </Svg>
  );
});
