import { useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { duration, space } from '@/tokens/layout';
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
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, visible ? 1 : 0, duration.base);
    fade.start();
    return () => fade.stop();
  }, [visible, opacity]);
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
