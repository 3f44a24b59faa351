import { usePathname } from 'expo-router';
import { useEffect, useId } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { create } from 'zustand';
import { useSpeech } from '@/foundation/announce';
import { type ToastState, useToastStore } from '@/foundation/toastStore';
import { SpokenLine } from '@/platform/accessibility/SpokenLine';
import { MAP_HINT_SIDE, mapDockLayout } from '@/tokens/dock';
import {
  overlayPlateMaxWidth,
  radius,
  screenGutter,
  smallIconSize,
  space,
  stroke,
} from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { Icon } from './Icon';
import { Press } from './Press';
import { Text } from './Text';
import { useToastFloorHeight } from './toastFloor';
import { useFadingContent } from './useFadingContent';

const ABOVE_ALL = 9999;
/** Minimum space for a toast of a few lines above a sheet that is as high as the screen. */
const leastRoom = 4 * lineHeight.body;

/** Every open modal has a layer. Only the newest one renders toasts and announcements. */
const useLayers = create<string[]>()(() => []);

/**
 * Renders the current toast over everything in its screen or modal, and announces the texts passed
 * to `announce`.
 */
export function ToastLayer() {
  const isTop = useIsTopLayer();
  const speech = useSpeech(({ text }) => text);
  return (
    <>
      <SpokenLine text={isTop ? speech : ''} />
      {isTop && <Toast />}
    </>
  );
}

function Toast() {
  const toast = useToastStore();
  const { shown, opacity } = useFadingContent(toast.message === null ? null : toast);
  const insets = useSafeAreaInsets();
  const onMap = usePathname() === '/';
  const floor = useToastFloorHeight();
  const { height } = useWindowDimensions();
  if (!shown) return null;

  const dock = mapDockLayout(insets.bottom);
  const usual = onMap ? dock.hintBottom : dock.attributionBottom;
  const highest = height - insets.top - leastRoom;
  const marginBottom = Math.max(usual, Math.min(highest, floor + space.sm));
  return (
    <View style={[styles.layer, toast.message === null && styles.untouchable]}>
      <View style={[onMap ? styles.overMap : styles.elsewhere, { marginBottom }]}>
        <Animated.View style={[styles.plate, !onMap && styles.narrow, { opacity }]}>
          <ToastContent {...shown} />
        </Animated.View>
      </View>
    </View>
  );
}

function useIsTopLayer(): boolean {
  const id = useId();
  useEffect(() => {
    useLayers.setState((layers) => [...layers, id], true);
    return () => useLayers.setState((layers) => layers.filter((layer) => layer !== id), true);
  }, [id]);
  return useLayers((layers) => layers.at(-1) === id);
}

function ToastContent({ message, tone, icon, onPress, clear }: ToastState) {
  const content = (
    <>
      {tone === 'fault' && <View style={styles.rail} />}
      {icon && (
        <View style={styles.icon}>
          <Icon name={icon} size={smallIconSize} color={colors.textBody} />
        </View>
      )}
      <Text style={styles.text}>{message}</Text>
    </>
  );
  if (!onPress) return <View style={[styles.row, styles.untouchable]}>{content}</View>;
  return (
    <Press
      label={message ?? ''}
      drawnHeight={lineHeight.body + 2 * space.sm}
      onPress={() => {
        clear();
        onPress();
      }}
    >
      <View style={styles.row}>{content}</View>
    </Press>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    zIndex: ABOVE_ALL,
    elevation: ABOVE_ALL,
    pointerEvents: 'box-none',
  },
  overMap: { marginHorizontal: MAP_HINT_SIDE, pointerEvents: 'box-none' },
  elsewhere: {
    marginHorizontal: screenGutter,
    alignItems: 'flex-start',
    pointerEvents: 'box-none',
  },
  plate: {
    borderRadius: radius.sm,
    // Opaque: the row's own colour is translucent, so text behind the toast would show through.
    backgroundColor: colors.bg,
    borderWidth: stroke.hair,
    borderColor: colors.border,
    pointerEvents: 'box-none',
  },
  narrow: { maxWidth: overlayPlateMaxWidth },
  row: {
    borderRadius: radius.sm,
    backgroundColor: colors.mapOverlayPlate,
    flexDirection: 'row',
    alignItems: 'stretch',
    gap: space.sm,
    paddingVertical: space.sm,
    paddingHorizontal: space.md,
  },
  untouchable: { pointerEvents: 'none' },
  rail: { width: stroke.strong, borderRadius: radius.pill, backgroundColor: colors.warn },
  icon: { height: lineHeight.body, justifyContent: 'center' },
  text: { ...type.body, color: colors.textBody, flexShrink: 1 },
});
