import { Animated, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { colors } from '@/tokens/palette';
import { onboarding, onboardingMotion } from '@/tokens/screens';
import { radarSlice } from './radarPoint';
import { useEntrance } from './useEntrance';

const { rings, points } = onboarding.radar;
const { stepMs } = onboardingMotion;

/** The beam reaches the first and the last point when they appear, and has a constant speed. */
const firstAt = (1 + rings.length) * stepMs;
const lastAt = firstAt + (points.length - 1) * stepMs;
const firstDeg = points[0]?.deg ?? 0;
const lastDeg = points.at(-1)?.deg ?? 0;
const pace = (lastDeg - firstDeg) / (lastAt - firstAt);
const leadMs = stepMs;
const tailMs = 2 * stepMs;
const timing = () => ({ delay: firstAt - leadMs, dur: lastAt - firstAt + leadMs + tailMs });
const turn = [`${firstDeg - pace * leadMs}deg`, `${lastDeg + pace * tailMs}deg`];

/** Number of slices in the glow behind the beam. */
const slices = Array.from({ length: 18 }, (_, index) => index);
const sliceDeg = 5;
const brightest = 0.3;

type Props = { diameter: number; finishToken: number };

/** The scanner's beam, which rotates once while the points appear. */
export function RadarBeam({ diameter, finishToken }: Props) {
  const reduceMotion = useReduceMotion();
  const [way] = useEntrance({ count: 1, timing, finishToken, linear: true });
  if (!way || reduceMotion) return null;
  const opacity = way.interpolate({ inputRange: [0, 0.15, 0.7, 1], outputRange: [0, 1, 1, 0] });
  const rotate = way.interpolate({ inputRange: [0, 1], outputRange: turn });
  return (
    <Animated.View style={[styles.beam, { opacity, transform: [{ rotate }] }]}>
      <Svg width={diameter} height={diameter}>
        {slices.map((index) => (
          <Path
            key={index}
            d={radarSlice(-(index + 1) * sliceDeg, -index * sliceDeg, diameter / 2)}
            fill={colors.action}
            fillOpacity={brightest * (1 - index / slices.length) ** 2}
          />
        ))}
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ beam: { position: 'absolute', top: 0, left: 0 } });
