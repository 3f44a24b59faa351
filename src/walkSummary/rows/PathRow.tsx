import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { albumInk } from '@/cards/albumNames';
import type { WalkSummary } from '@/contract/walks';
import { Text } from '@/foundation/ui/Text';
import type { RevealState } from '@/reveal/revealState';
import { useFadeAt } from '@/reveal/useFadeAt';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { walkSummary } from '@/tokens/screens';
import { type WalkPathDot, walkPathDots } from '../walkPath';
import { rowStyles } from './rowStyles';

type Props = {
  path: WalkSummary['path'];
  width: number;
  state: RevealState;
  /** Start and duration of the path's animation. */
  atMs: number;
  drawMs: number;
};

const { height, pad, line, dot, dotRing, minSpanM } = walkSummary.path;
/** The share of the total duration in which a dot appears. */
const popShare = 0.12;

/** The path of the walk from point to point, each in the colour of its era. */
export function PathRow({ path, width, state, atMs, drawMs }: Props) {
  const { t } = useTranslation();
  const walked = useFadeAt(state, atMs, drawMs);
  const dots = walkPathDots(path.points, { width, height, pad, minSpanM });
  const { legs, shares } = legsOf(dots);
  const eras = path.epochCount >= 2 ? t('walkSummary.path.eras', { count: path.epochCount }) : null;
  return (
    <View
      accessible
      aria-label={[t('walkSummary.path.title'), eras].filter(Boolean).join('. ')}
      style={styles.row}
    >
      <View aria-hidden style={{ width, height }}>
        {legs.map((leg, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the path never changes
          <Leg key={index} {...leg} walked={walked} from={shares[index]!} to={shares[index + 1]!} />
        ))}
        {dots.map((place, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the path never changes
          <Dot key={index} {...place} walked={walked} at={shares[index]!} />
        ))}
      </View>
      {eras && <Text style={rowStyles.caption}>{eras}</Text>}
    </View>
  );
}

type Leg = { x: number; y: number; length: number; angle: number };

/** The lines between the dots, and the share of the path at which each dot is reached. */
function legsOf(dots: readonly WalkPathDot[]) {
  const legs = dots.slice(1).map((to, index): Leg => {
    const { x, y } = dots[index]!;
    const [right, down] = [to.x - x, to.y - y];
    return { x, y, length: Math.hypot(right, down), angle: Math.atan2(down, right) };
  });
  const total = legs.reduce((sum, { length }) => sum + length, 0);
  let walked = 0;
  const shares = [0];
  for (const { length } of legs) {
    walked += length;
    shares.push(total > 0 ? (walked / total) * (1 - popShare) : 0);
  }
  return { legs, shares };
}

type LegProps = Leg & { walked: Animated.Value; from: number; to: number };

function Leg({ x, y, length, angle, walked, from, to }: LegProps) {
  const scaleX = walked.interpolate({
    inputRange: [from, to],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  const place = { left: x, top: y - line / 2, width: length };
  return (
    <Animated.View
      style={[styles.leg, place, { transform: [{ rotate: `${angle}rad` }, { scaleX }] }]}
    />
  );
}

function Dot({
  x,
  y,
  intervalKey,
  walked,
  at,
}: WalkPathDot & { walked: Animated.Value; at: number }) {
  const scale = walked.interpolate({
    inputRange: [at, at + popShare * 0.6, at + popShare],
    outputRange: [0, 1.3, 1],
    extrapolate: 'clamp',
  });
  const ink = intervalKey === null ? colors.textMuted : albumInk(intervalKey);
  const place = { left: x - reach, top: y - reach, backgroundColor: ink };
  return <Animated.View style={[styles.dot, place, { transform: [{ scale }] }]} />;
}

/** From the centre of a dot to the outer edge of its ring. */
const reach = dot + dotRing / 2;

const styles = StyleSheet.create({
  row: { gap: space.xs },
  leg: {
    position: 'absolute',
    height: line,
    borderRadius: line / 2,
    backgroundColor: colors.textMuted,
    transformOrigin: 'left',
  },
  dot: {
    position: 'absolute',
    width: 2 * reach,
    height: 2 * reach,
    borderRadius: reach,
    borderWidth: dotRing,
    borderColor: colors.mapMarkerHalo,
  },
});
