import { useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { duration, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

const fadePx = space.xxxl * 2;

type Props = {
  /** There is a line of text above the main button. */
  visible: boolean;
  /** Its upper edge, from the screen's bottom. */
  top: number;
};

/** The map sinks into the dark towards the dock, so that streets and signs do not run through the hint. */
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
