import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { duration, mapDock, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';

type Props = {
  visible: boolean;
  bottom: number;
  /** On the left side of the map instead of the right. */
  left?: boolean;
  label: string;
  onPress: () => void;
  badge?: string;
  children: ReactNode;
};

/** A round button over the map, shown only while it is useful. */
export function OnDemandFab(props: Props) {
  const { visible, bottom, left = false, label, badge, onPress, children } = props;
  const opacity = useFadeOn(visible, duration.fast);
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
        lightens
        style={styles.button}
        disabled={!visible}
        onPress={onPress}
      >
        {children}
        {badge !== undefined && (
          <View style={styles.badge}>
            <Text style={styles.count} fixed numberOfLines={1}>
              {badge}
            </Text>
          </View>
        )}
      </Press>
    </Animated.View>
  );
}

const { badge: badgeSide, badgeInset } = homeCall.pouchFab;

const styles = StyleSheet.create({
  slot: { position: 'absolute', ...mapOverlayFabStyles.aboveMapLayers },
  left: { left: screenGutter },
  right: { right: screenGutter },
  button: {
    flexDirection: 'row',
    minWidth: mapDock.fab,
    height: mapDock.fab,
    gap: space.sm,
    paddingHorizontal: (mapDock.fab - mapDock.icon) / 2,
    borderRadius: mapDock.fab / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  badge: {
    position: 'absolute',
    top: badgeInset - badgeSide / 2,
    right: badgeInset - badgeSide / 2,
    width: badgeSide,
    height: badgeSide,
    borderRadius: badgeSide / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.text,
  },
  count: { ...type.micro, color: colors.bg, fontVariant: ['tabular-nums'] },
});
