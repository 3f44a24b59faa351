import { memo } from 'react';
import Svg, { Circle, Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { mixInk } from '@/cards/eraColors';
import { useSvgId } from '@/cards/poster/useSvgId';
import { posterInk, posterLight } from '@/tokens/posterTokens';
import type { PlaceEnvironment } from './placeHere';
import { placeScenes, type Shade, sceneBox } from './placeScenes';

type Props = { environment: PlaceEnvironment; width: number; height: number; field: string };

/** The world that the rock comes from, in the shades of its age. */
export const PlaceSky = memo(function PlaceSky({ environment, width, height, field }: Props) {
  const id = useSvgId();
  const { sky, sun, shapes, lines } = placeScenes[environment];
  const colour = (shade: Shade) =>
    mixInk(field, shade < 0 ? posterLight : posterInk, Math.abs(shade));
  const [top, horizon] = sky;
  return (
    <Svg
      width={width}
      height={height}
      viewBox={`0 0 ${sceneBox.width} ${sceneBox.height}`}
      preserveAspectRatio="xMidYMax slice"
    >
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={colour(top)} />
          <Stop offset="1" stopColor={colour(horizon)} />
        </LinearGradient>
      </Defs>
      <Rect x={-100} y={-100} width={520} height={300} fill={`url(#${id})`} />
      {sun && (
        <>
          <Circle cx={sun.x} cy={sun.y} r={sun.r * 2.1} fill={posterLight} fillOpacity={0.14} />
          <Circle cx={sun.x} cy={sun.y} r={sun.r * 1.5} fill={posterLight} fillOpacity={0.2} />
          <Circle cx={sun.x} cy={sun.y} r={sun.r} fill={colour(-0.85)} />
        </>
      )}
      {shapes.map(({ d, shade, opacity }) => (
        <Path key={d} d={d} fill={colour(shade)} fillOpacity={opacity ?? 1} />
      ))}
      {lines.map(({ d, shade, opacity, width: strokeWidth }) => (
        <Path
          key={d}
          d={d}
          fill="none"
          stroke={colour(shade)}
          strokeOpacity={opacity ?? 1}
          strokeWidth={strokeWidth}
          strokeLinecap="round"
        />
      ))}
    </Svg>
  );
});
