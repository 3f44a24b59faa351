import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDeviceLook } from '@/api/stores/scannerStore';
import { deviceLookColors, devicePreview, deviceSeam } from '@/foundation/lookColors';
import { soundUiTick } from '@/foundation/sounds';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { DeviceSeam } from '@/foundation/ui/DeviceSeam';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { mapDockLayout } from '@/tokens/dock';
import { defaultIconSize, duration, mapDock, radius, space, touchMin } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import type { TabIconProps } from './tabIcons';

/** From left to right. `TabsLayout` needs another order. */
const order = ['index', 'collection', 'profile'];
const fromLeft = (one: { name: string }, other: { name: string }) =>
  order.indexOf(one.name) - order.indexOf(other.name);

/** The floating tab bar, in the colours of the scanner's look. */
export function ModeTabBar({ state, descriptors, emitter, navigateToTab }: BottomTabBarProps) {
  const insets = useSafeAreaInsets();
  const hasNewLook = useDeviceLook()?.hasNew === true;

  return (
    <View
      role="tablist"
      style={[styles.bar, { bottom: mapDockLayout(insets.bottom).tabBarBottom }]}
    >
      <ErrorBoundary>
        <TabBarSeam />
      </ErrorBoundary>
      {[...state.routes].sort(fromLeft).map((route) => {
        const options = descriptors[route.key]?.options;
        const label = options?.tabBarLabel ?? options?.title ?? route.name;
        const focused = route === state.routes[state.index];
        const press = () => {
          const event = emitter.emit({
            type: 'tabPress',
            target: route.key,
            canPreventDefault: true,
          });
          if (focused || event.defaultPrevented) return;
          soundUiTick();
          navigateToTab(route.key);
        };
        return (
          <TabKey
            // Not `route.key`, which changes when the tab opens for the first time: screen readers and
            // keyboards would lose their focus.
            key={route.name}
            label={typeof label === 'string' ? label : route.name}
            focused={focused}
            icon={options?.tabBarIcon}
            dotted={hasNewLook && route.name === 'profile'}
            onPress={press}
          />
        );
      })}
    </View>
  );
}

type Body = ReturnType<typeof deviceLookColors>['body'];
const seamKey = ({ seamStops, seamRepeat }: Body) => `${seamStops}x${seamRepeat}`;

/** The stripe along the bar's top edge. Fades to the stripe of a new look. */
const TabBarSeam = () => (
  <CrossFade
    content={deviceLookColors(useDeviceLook()).body}
    fades={(before, now) => seamKey(before) !== seamKey(now)}
    ms={devicePreview.swapMs}
    style={styles.seam}
  >
    {({ seamStops, seamRepeat }) =>
      seamStops && <DeviceSeam stops={seamStops} repeat={seamRepeat} height={deviceSeam.height} />
    }
  </CrossFade>
);

type TabKeyProps = {
  label: string;
  focused: boolean;
  dotted: boolean;
  icon: ((props: TabIconProps) => React.ReactNode) | undefined;
  onPress: () => void;
};

function TabKey({ label, focused, dotted, icon, onPress }: TabKeyProps) {
  const opacity = useFadeOn(focused, duration.fast);
  const color = focused ? colors.text : colors.textMuted;

  return (
    <Press style={styles.tab} role="tab" aria-selected={focused} label={label} onPress={onPress}>
      <Animated.View style={[styles.plate, { opacity }]} />
      <View style={styles.icon}>
        {icon?.({ focused, color, size: defaultIconSize })}
        {dotted && <View style={styles.dot} />}
      </View>
      <Text style={[type.tab, { color }]} numberOfLines={1}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: mapDock.tabBar.side,
    right: mapDock.tabBar.side,
    height: mapDock.tabBar.height,
    flexDirection: 'row',
    paddingTop: deviceSeam.height,
    borderRadius: radius.key,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  seam: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderRadius: radius.key,
    pointerEvents: 'none',
  },
  tab: {
    flex: 1,
    minHeight: touchMin,
    alignItems: 'center',
    justifyContent: 'center',
  },
  plate: {
    position: 'absolute',
    top: space.xs,
    bottom: space.xs,
    left: space.xs,
    right: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.controlActiveFill,
  },
  icon: { width: defaultIconSize, height: defaultIconSize },
  dot: {
    position: 'absolute',
    left: defaultIconSize / 2 + space.xs,
    top: -space.xs,
    width: space.sm,
    height: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.text,
  },
});
