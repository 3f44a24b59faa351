import { Animated, StyleSheet, View } from 'react-native';
import { radius, space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { captureBracketArm } from '@/tokens/sweep';

type BracketCorner = 'tl' | 'tr' | 'bl' | 'br';
export const bracketCorners: readonly BracketCorner[] = ['tl', 'tr', 'bl', 'br'];

type Props = { corner: BracketCorner; opacity: number; seat: Animated.Value };

/** One corner of the frame. Moves inward when the find locks on. */
export function Bracket({ corner, opacity, seat }: Props) {
  const [atTop, atLeft] = [corner[0] === 't', corner[1] === 'l'];
  const place = { [atTop ? 'top' : 'bottom']: 0, [atLeft ? 'left' : 'right']: 0 };
  const from = (side: number) =>
    seat.interpolate({ inputRange: [0, 1], outputRange: [side * space.sm, 0] });
  const transform = [{ translateX: from(atLeft ? -1 : 1) }, { translateY: from(atTop ? -1 : 1) }];
  return (
    <Animated.View style={[styles.bracket, place, { opacity, transform }]}>
      <View style={[styles.arm, styles.flatArm, place]} />
      <View style={[styles.arm, styles.steepArm, place]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bracket: { position: 'absolute', width: captureBracketArm, height: captureBracketArm },
  arm: { position: 'absolute', borderRadius: radius.sm, backgroundColor: colors.sweepRim },
  flatArm: { width: captureBracketArm, height: stroke.base },
  steepArm: { width: stroke.base, height: captureBracketArm },
});
