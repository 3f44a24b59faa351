import { Animated, StyleSheet } from 'react-native';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

const fadePx = space.xxxl * 2;

type Props = {
  /** A line of text is shown above the main button. */
  visible: boolean;
  /** Distance of its upper edge from the bottom of the screen. */
  top: number;
};

/** Darkens the map towards the dock, so that the hint stays readable over streets and signs. */
export function HintGround({ visible, top }: Props) {
  const opacity = useFadeOn(visible);
  return <Animated.View style={[styles.ground, { height: top + fadePx, opacity }]} />;
}

const styles = StyleSheet.create({
  ground: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    pointerEvents: 'none',
    backgroundImage: `linear-gradient(to bottom, ${colors.mapHintGroundEnd}, ${colors.mapHintGround} ${fadePx}px)`,
  },
});
