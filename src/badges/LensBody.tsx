import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, {
  Circle,
  ClipPath,
  Defs,
  Ellipse,
  G as Group,
  LinearGradient,
  Rect,
  Stop,
} from 'react-native-svg';
import { stroke } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import type { LensGeometry } from './lensGeometry';

type LensProps = { lens: LensGeometry };

/** The rim below an earned lens. */
export function LensRim({ lens: { C, e } }: LensProps) {
  const disc = { width: C, height: C, borderRadius: C / 2, left: e / 2, top: e };
  return <View style={[styles.rim, disc]} />;
}

/** An earned lens. At the top grade, its glass shows the strata of four eras. */
export function LensBody({ lens, strata }: LensProps & { strata: boolean }) {
  const { S, C, G, cx, cy, gloss } = lens;
  const id = useId();
  const body = `body${id}`;
  const glass = `glass${id}`;
  return (
    <Svg width={S} height={S} style={styles.layer}>
      <Defs>
        <LinearGradient id={body} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={colors.badgeBodyTop} />
          <Stop offset="1" stopColor={colors.action} />
        </LinearGradient>
        <ClipPath id={glass}>
          <Circle cx={cx} cy={cy} r={G / 2} />
        </ClipPath>
      </Defs>
      <Circle cx={cx} cy={cy} r={C / 2} fill={`url(#${body})`} />
      <Circle cx={cx} cy={cy} r={G / 2} fill={colors.bg} />
      {strata && (
        <Group clipPath={`url(#${glass})`}>
          {lens.strata.map(({ y, height, color }) => (
            <Rect key={color} x={cx - G / 2} y={y} width={G} height={height} fill={color} />
          ))}
        </Group>
      )}
      <Ellipse {...gloss} fill={colors.badgeGloss} />
    </Svg>
  );
}

/** The empty slot of a badge that is not earned yet. Secret badges have a dashed ring. */
export function LensNest({ lens, secret }: LensProps & { secret: boolean }) {
  const { S, C, G, cx, cy, e, dash, dashR } = lens;
  const disc = { width: C, height: C, borderRadius: C / 2, left: e / 2 };
  return (
    <>
      <View style={[styles.nest, disc]} />
      {secret && (
        <Svg width={S} height={S} style={styles.layer}>
          <Circle
            cx={cx}
            cy={cy}
            r={dashR}
            fill="none"
            stroke={colors.dashBorder}
            strokeWidth={stroke.base}
            strokeDasharray={[dash, dash]}
          />
          <Circle cx={cx} cy={cy} r={G / 2} fill={colors.surfaceMuted} />
        </Svg>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0 },
  rim: { position: 'absolute', backgroundColor: colors.actionEdge, boxShadow: depth.badge },
  nest: {
    position: 'absolute',
    top: 0,
    backgroundColor: colors.badgeFieldEmpty,
    boxShadow: depth.badgeNest,
  },
});
