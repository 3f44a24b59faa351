import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { fadeTo } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { duration, mapDock, screenGutter } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';

type Props = {
  visible: boolean;
  bottom: number;
  /** On the left of the map; the others stand on its right. */
  left?: boolean;
  label: string;
  onPress: () => void;
  /** Its sign. */
  children: ReactNode;
};

/** A round button over the map that is there only while it is of use. */
export function OnDemandFab(props: Props) {
  const { visible, bottom, left = false, label, onPress, children } = props;
  const opacity = useRef(new Animated.Value(visible ? 1 : 0)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, visible ? 1 : 0, duration.fast);
    fade.start();
    return () => fade.stop();
  }, [visible, opacity]);

  return (
    <Animated.View
      style={[
        styles.slot,
        left ? styles.left : styles.right,
        { bottom, opacity, pointerEvents: visible ? 'auto' : 'none' },
      ]}
      aria-hidden={!visible}
    >
      <Press
        instant
        label={label}
        style={(pressed) => [styles.button, pressed && styles.pressed]}
        disabled={!visible}
        onPress={onPress}
      >
        {children}
      </Press>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { position: 'absolute', ...mapOverlayFabStyles.aboveMapLayers },
  left: { left: screenGutter },
  right: { right: screenGutter },
  button: {
    width: mapDock.fab,
    height: mapDock.fab,
    borderRadius: mapDock.fab / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
});
