import { Animated, StyleSheet, View } from 'react-native';
import { radius, space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { captureBracketArm } from '@/tokens/sweep';

const corners = [
  ['top', 'left'],
  ['top', 'right'],
  ['bottom', 'left'],
  ['bottom', 'right'],
] as const;

type Props = { opacity: number; seat: Animated.Value };

/** At the four corners of the frame. They stand a little outside until the find locks on. */
export function SweepBrackets({ opacity, seat }: Props) {
  const from = (side: number) =>
    seat.interpolate({ inputRange: [0, 1], outputRange: [side * space.sm, 0] });
  return corners.map(([vertical, horizontal]) => {
    const corner = { [vertical]: 0, [horizontal]: 0 };
    const transform = [
      { translateX: from(horizontal === 'left' ? -1 : 1) },
      { translateY: from(vertical === 'top' ? -1 : 1) },
    ];
    return (
      <Animated.View
        key={vertical + horizontal}
        style={[styles.bracket, corner, { opacity, transform }]}
      >
        <View style={[styles.arm, styles.flatArm, corner]} />
        <View style={[styles.arm, styles.steepArm, corner]} />
      </Animated.View>
    );
  });
}

const styles = StyleSheet.create({
  bracket: { position: 'absolute', width: captureBracketArm, height: captureBracketArm },
  arm: { position: 'absolute', borderRadius: radius.sm, backgroundColor: colors.sweepRim },
  flatArm: { width: captureBracketArm, height: stroke.base },
  steepArm: { width: stroke.base, height: captureBracketArm },
});
