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
export const HaloAndGrid = memo(function HaloAndGrid(props: Props) {
  return (
    <Svg width={props.width} height={props.height}>
      <HaloAndGridShapes {...props} />
    </Svg>
  );
});

const lastGrid = { width: 0, path: '' };

/** Cached, because all posters of a list have the same grid. */
function gridPath(width: number, artH: number): string {
  if (lastGrid.width !== width) {
    Object.assign(lastGrid, { width, path: posterGridPath(width, artH) });
  }
  return lastGrid.path;
}

/** The shapes of `HaloAndGrid`, for an SVG that contains more. */
export function HaloAndGridShapes({ width, height, artH, halo, grid }: Props) {
  const id = useSvgId();
  const { halo: haloGeom, grid: gridGeom } = posterGeom;
  const centre = { cx: gridGeom.cx * width, cy: gridGeom.cy * artH };
  const light = (fadeAt: number) => [
    <Stop key="centre" offset={0} stopColor={posterLight} stopOpacity={1} />,
    <Stop key="faded" offset={fadeAt} stopColor={posterLight} stopOpacity={0} />,
  ];
  return (
    <>
      {halo > 0 && (
        <>
          <Defs>
            <RadialGradient id={`${id}h`} cx="50%" cy="50%" r="50%" fx="50%" fy="50%">
              {light(haloGeom.fadeAt)}
            </RadialGradient>
          </Defs>
          <Ellipse
            cx={haloGeom.cx * width}
            cy={haloGeom.cy * height}
            rx={haloGeom.rx * width}
            ry={haloGeom.ry * height}
            fill={`url(#${id}h)`}
            fillOpacity={halo}
          />
        </>
      )}
      {grid > 0 && (
        <>
          <Defs>
            <RadialGradient
              id={`${id}g`}
              gradientUnits="userSpaceOnUse"
              {...centre}
              fx={centre.cx}
              fy={centre.cy}
              r={posterGridRadius(width, artH)}
            >
              {light(gridGeom.fadeAt)}
            </RadialGradient>
          </Defs>
          <Path
            d={gridPath(width, artH)}
            stroke={`url(#${id}g)`}
            strokeOpacity={grid}
            strokeWidth={gridGeom.line}
          />
        </>
      )}
    </>
  );
}
