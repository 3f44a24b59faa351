import { useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { fadeTo } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { duration, mapDock, screenGutter } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';

type Props = {
  visible: boolean;
  bottom: number;
  icon: IconName;
  label: string;
  onPress: () => void;
};

/** A round button over the map that is there only while it is of use. */
export function OnDemandFab({ visible, bottom, icon, label, onPress }: Props) {
  const opacity = useRef(new Animated.Value(visible ? 1 : 0)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, visible ? 1 : 0, duration.fast);
    fade.start();
    return () => fade.stop();
  }, [visible, opacity]);

  return (
    <Animated.View
      style={[styles.slot, { bottom, opacity, pointerEvents: visible ? 'auto' : 'none' }]}
      aria-hidden={!visible}
    >
      <Press
        instant
        label={label}
        style={(pressed) => [styles.button, pressed && styles.pressed]}
        disabled={!visible}
        onPress={onPress}
      >
        <Icon name={icon} size={mapDock.icon} color={colors.text} />
      </Press>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { position: 'absolute', right: screenGutter, ...mapOverlayFabStyles.aboveMapLayers },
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
