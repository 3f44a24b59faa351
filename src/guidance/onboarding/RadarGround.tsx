import { memo } from 'react';
import Svg, { Circle, ClipPath, Defs, G, Path, RadialGradient, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import { colors } from '@/tokens/palette';

/** In a 100 x 100 view box. */
const streets = [
  { d: 'M-2 36L40 30L72 34L104 26M38 -4L44 52L40 104M-4 70L41 76L104 66', width: 1.7 },
  {
    d: 'M18 -4L22 104M62 -4L64 33M66 33L70 104M-4 18L41 12M42 52L104 48M-4 53L43 50M41 88L104 86M86 29L90 104M44 12L104 10',
    width: 0.8,
  },
];

/** The streets around the player within the scanner's range. Hidden if location is denied. */
export const RadarGround = memo(function RadarGround({
  diameter,
  blind,
}: {
  diameter: number;
  blind: boolean;
}) {
  const id = useSvgId();
  return (
    <Svg width={diameter} height={diameter} viewBox="0 0 100 100">
      <Defs>
        <RadialGradient id={id} cx="50%" cy="50%" r="50%">
          <Stop offset="0" stopColor={colors.surfaceMuted} />
          <Stop offset="1" stopColor={colors.surface} />
        </RadialGradient>
        <ClipPath id={`${id}c`}>
          <Circle cx={50} cy={50} r={50} />
        </ClipPath>
      </Defs>
      <Circle cx={50} cy={50} r={50} fill={blind ? colors.surface : `url(#${id})`} />
      {!blind && (
        <G clipPath={`url(#${id}c)`}>
          {streets.map(({ d, width }) => (
            <Path key={d} d={d} fill="none" stroke={colors.surfaceHigh} strokeWidth={width} />
          ))}
        </G>
      )}
    </Svg>
  );
});
