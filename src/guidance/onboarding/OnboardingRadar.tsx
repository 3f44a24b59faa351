import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Circle, ClipPath, Defs, G, Path, RadialGradient, Stop } from 'react-native-svg';
import { eras } from '@/cards/eras';
import { useSvgId } from '@/cards/poster/useSvgId';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { sceneTint } from '@/foundation/sceneTint';
import { Icon } from '@/foundation/ui/Icon';
import { duration, mapPoint, radius, rangeRing } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { onboarding, onboardingMotion } from '@/tokens/screens';
import { PlayerDot } from './PlayerDot';
import { RadarBeam } from './RadarBeam';
import { radarPointOffset } from './radarPoint';
import { useEntrance } from './useEntrance';

const { rings, points, icon } = onboarding.radar;
const pointSize = 2 * (mapPoint.disc + mapPoint.edge);
const ringFrom = 0.9;

/**
 * The disc appears first, then its rings from the inside out, then the points as the beam passes
 * them.
 */
const timing = (index: number) => ({
  delay: index * onboardingMotion.stepMs,
  dur: duration.base,
});

type Props = { diameter: number; denied: boolean; finishToken: number };

/** The scanner's view of the area around the player, or an empty one if location is denied. */
export function OnboardingRadar(props: Props) {
  const { diameter, denied, finishToken } = props;
  const reduceMotion = useReduceMotion();
  const [disc, ...items] = useEntrance({
    count: 1 + rings.length + points.length,
    timing,
    finishToken,
  });
  const size = { width: diameter, height: diameter };

  return (
    <View style={size} aria-hidden>
      <Animated.View style={[styles.disc, size, { opacity: disc }]}>
        <RadarGround diameter={diameter} blind={denied} />
      </Animated.View>
      {rings.map((ratio, index) => {
        const entrance = items[index];
        const side = ratio * diameter;
        const inset = (diameter - side) / 2;
        const scale = reduceMotion
          ? 1
          : entrance?.interpolate({ inputRange: [0, 1], outputRange: [ringFrom, 1] });
        return (
          <Animated.View
            key={ratio}
            style={[
              styles.ring,
              { top: inset, left: inset, width: side, height: side, opacity: entrance },
              scale !== undefined && { transform: [{ scale }] },
            ]}
          />
        );
      })}
      {!denied && <RadarBeam diameter={diameter} finishToken={finishToken} />}
      {points.map(({ deg, r, era }, index) => {
        const { dx, dy } = radarPointOffset(deg, r, diameter / 2);
        const from = (diameter - pointSize) / 2;
        return (
          <Animated.View
            key={era}
            style={[
              styles.point,
              denied ? styles.empty : lit(eras[era].ink),
              { left: from + dx, top: from + dy, opacity: items[rings.length + index] },
            ]}
          >
            {!denied && <Icon name="help" size={mapPoint.glyph} color={colors.mapGlyphOnFill} />}
          </Animated.View>
        );
      })}
      <View style={styles.middle}>
        {denied ? (
          <Icon name="location-outline" size={icon} color={colors.textMuted} />
        ) : (
          <PlayerDot />
        )}
      </View>
    </View>
  );
}

/** As on the map, with a small glow. */
const lit = (ink: string) => ({
  backgroundColor: ink,
  boxShadow: `0px 0px ${mapPoint.disc}px ${sceneTint(ink, glow)}`,
});
const glow = 0.4;

/** In a 100 x 100 view box. */
const streets = [
  { d: 'M-2 36L40 30L72 34L104 26M38 -4L44 52L40 104M-4 70L41 76L104 66', width: 1.7 },
  {
    d: 'M18 -4L22 104M62 -4L64 33M66 33L70 104M-4 18L41 12M42 52L104 48M-4 53L43 50M41 88L104 86M86 29L90 104M44 12L104 10',
    width: 0.8,
  },
];

/** The streets around the player within the scanner's range. Hidden if location is denied. */
function RadarGround(props: { diameter: number; blind: boolean }) {
  const { diameter, blind } = props;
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
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    borderRadius: radius.pill,
    boxShadow: depth.raised,
  },
  ring: {
    position: 'absolute',
    borderRadius: radius.pill,
    borderWidth: rangeRing.ghostWidth,
    borderColor: colors.surfaceHigh,
  },
  point: {
    position: 'absolute',
    width: pointSize,
    height: pointSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: mapPoint.edge,
    borderColor: colors.mapMarkerHalo,
  },
  empty: { borderWidth: mapPoint.emptyRing, borderColor: colors.surfaceHigh },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
