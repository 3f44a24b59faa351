import { memo } from 'react';
import { Animated } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { posterGlint, posterLight } from '@/tokens/posterTokens';
import { interpolate, type Progress } from './posterTracks';
import { useSvgId } from './useSvgId';

type Props = { width: number; height: number; value: Progress; peak: number };

/** A band of light that moves across the poster as `value` goes from 0 to 1. */
export const PosterGlint = memo(function PosterGlint({ width, height, value, peak }: Props) {
  const id = useSvgId();
  const band = posterGlint.band * width;
  const length = Math.hypot(width, height);
  return (
    <Animated.View
      style={{
        pointerEvents: 'none',
        position: 'absolute',
        left: 0,
        top: (height - length) / 2,
        width: band,
        height: length,
        opacity: interpolate(value, 0, peak, 0),
        transform: [
          { translateX: interpolate(value, -2 * band, width + band) },
          { rotate: `${posterGlint.angleDeg - 90}deg` },
        ],
      }}
    >
      <Svg width={band} height={length}>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
            <Stop offset={0} stopColor={posterLight} stopOpacity={0} />
            <Stop offset={0.5} stopColor={posterLight} stopOpacity={1} />
            <Stop offset={1} stopColor={posterLight} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width={band} height={length} fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
});
