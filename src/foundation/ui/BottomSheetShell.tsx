import { useIsFocused } from 'expo-router';
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  type GestureResponderEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { logWalk } from '@/foundation/walkLog';
import { duration, fit, radius, screenGutter } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { dialogRole } from './dialogRole';
import { draggableStyle } from './draggableStyle';
import { ErrorBoundary } from './ErrorBoundary';
import { ErrorFallback } from './ErrorFallback';
import { FadeIn } from './FadeIn';
import { Heading } from './Heading';
import { isSecondTap, noteTapOutside } from './lastPressed';
import { mapOverlayFabStyles } from './mapOverlayFabStyles';
import { animateTo, play } from './motion';
import { Press } from './Press';
import { ScreenOverlay } from './ScreenOverlay';
import { DEAD_DRAG_PX } from './sheetMotion';
import { type SheetScrollGuard, useSheetScrollGuard } from './sheetScrollGuard';
import { useToastFloor } from './toastFloor';
import { useScreenBackKey } from './useBackHandler';
import { useKeyboardRise } from './useKeyboardRise';
import { useSheetMotion } from './useSheetMotion';

export type BottomSheetShellProps = {
  /** Shown at the top of the sheet. A screen reader starts there. */
  title: string;
  /** The content renders the title itself, as its first `Heading`. */
  ownTitle?: boolean;
  /** Called after the sheet has slid out. The owner then unmounts it. */
  onClose: () => void;
  /** Space to leave free below the content. */
  bottomInset: number;
  children: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  dismissOnTapOutside?: boolean;
  /** By default the back button closes only sheets that a tap outside does not close. */
  hardwareBackCloses?: boolean;
  /** Name of the sheet in the walk log. */
  logName?: string;
  /**
   * For content that scrolls on its own, such as a list. All other content is put into a
   * `ScrollView`.
   */
  scrollGuard?: SheetScrollGuard;
  /** Receives a function that slides the sheet out. */
  dismissRef?: RefObject<(() => void) | null>;
  /** The player cannot close the sheet, for example while a request is pending. */
  locked?: boolean;
  /** Rendered on the upper edge of the sheet, and moves with it. */
  tab?: ReactNode;
  /** The sheet is in a modal of its own, and darkens the screen behind it. */
  inWindow?: boolean;
  onHeight?: (height: number) => void;
};

/**
 * The frame of every bottom sheet. The player closes it with a drag, a tap outside or the back
 * button.
 */
export function BottomSheetShell({
  title,
  ownTitle = false,
  onClose,
  bottomInset,
  children,
  containerStyle,
  dismissOnTapOutside = true,
  hardwareBackCloses = !dismissOnTapOutside,
  logName = 'sheet',
  scrollGuard,
  dismissRef,
  locked = false,
  tab,
  inWindow = false,
  onHeight,
}: BottomSheetShellProps) {
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const ownGuard = useSheetScrollGuard();
  const guard = scrollGuard ?? ownGuard;
  guard.logName = logName;
  const motion = useSheetMotion({ logName, locked, scrollGuard: guard, onClose });
  const { close, offset, opacity, leaving } = motion;
  const lift = useLift();
  const keepToastsAbove = useToastFloor(useIsFocused() || inWindow);

  const askToClose = () => {
    if (!locked) close();
  };
  useScreenBackKey(askToClose, hardwareBackCloses);

  useEffect(() => {
    if (!dismissRef) return;
    dismissRef.current = close;
    return () => {
      dismissRef.current = null;
    };
  }, [dismissRef, close]);

  const life = useRef({ logName, trap: dismissOnTapOutside }).current;
  useEffect(() => {
    logWalk('touch', `${life.logName}: up trap=${life.trap}`);
    return () => logWalk('touch', `${life.logName}: down`);
  }, [life]);

  const shade = offset.interpolate({
    inputRange: [0, height],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });

  const [layerHeight, setLayerHeight] = useState(0);
  const { covered, rise } = useKeyboardRise(inWindow, layerHeight, bottomInset);
  const below = bottomInset + covered + sheets.bottomGap;
  const content = (
    <ErrorBoundary fallback={(retry) => <ErrorFallback onRetry={retry} onLeave={close} />}>
      {children}
    </ErrorBoundary>
  );
  const sheet = (
    <FadeIn
      ms={duration.fast}
      style={styles.layer}
      onLayout={({ nativeEvent }) => setLayerHeight(nativeEvent.layout.height)}
    >
      {inWindow && (
        <Animated.View style={[styles.scrim, { opacity: Animated.multiply(shade, opacity) }]} />
      )}
      {dismissOnTapOutside && !leaving && <OutsideLayer logName={logName} onTap={askToClose} />}
      <Animated.View
        {...(!inWindow && dialogRole(title))}
        onLayout={(event) => {
          keepToastsAbove(event);
          onHeight?.(event.nativeEvent.layout.height);
        }}
        style={[
          styles.frame,
          leaving && styles.untouchable,
          covered > 0 && styles.whole,
          containerStyle,
          {
            opacity,
            transform: [{ translateY: offset }, { translateY: rise }, { translateY: lift }],
          },
        ]}
      >
        {tab}
        <View style={[styles.surface, { paddingBottom: below }]}>
          <View style={draggableStyle} {...motion.panHandlers}>
            <Press
              label={t('common.close')}
              style={styles.handleArea}
              onPress={() => {
                if (!motion.wasDragged()) askToClose();
              }}
            >
              <View style={styles.handle} />
            </Press>
          </View>
          {!ownTitle && (
            <Heading
              style={styles.title}
              slotStyle={styles.titleSlot}
              fit={{ minScale: fit.minScale.chip }}
            >
              {title}
            </Heading>
          )}
          {scrollGuard ? (
            content
          ) : (
            <ScrollView
              {...guard.scrollProps}
              // By default, the first tap beside an open keyboard only closes it.
              keyboardShouldPersistTaps="handled"
              showsVerticalScrollIndicator={false}
              style={[styles.scroll, { marginBottom: -below }]}
              contentContainerStyle={[styles.content, { paddingBottom: below }]}
            >
              {content}
            </ScrollView>
          )}
        </View>
      </Animated.View>
    </FadeIn>
  );
  return inWindow ? sheet : <ScreenOverlay>{sheet}</ScreenOverlay>;
}

/** While it fades in, the sheet slides up a little. */
function useLift() {
  const [below] = useState(() => new Animated.Value(sheets.liftFrom));
  useEffect(
    () => play(animateTo(below, { delay: 0, dur: duration.base }, { toValue: 0 })),
    [below],
  );
  return below;
}

/** Receives all touches outside the sheet. A tap closes the sheet, a drag does not. */
function OutsideLayer({ logName, onTap }: { logName: string; onTap: () => void }) {
  const touch = useRef({ startY: 0, moved: 0 }).current;
  const follow = (event: GestureResponderEvent) => {
    touch.moved = Math.max(touch.moved, Math.abs(event.nativeEvent.pageY - touch.startY));
  };
  const end = () => {
    if (touch.moved < DEAD_DRAG_PX) return true;
    logWalk('touch', `${logName}: trap swallowed drag ${Math.round(touch.moved)}px`);
    return false;
  };
  return (
    <View
      style={styles.outside}
      aria-hidden
      onStartShouldSetResponder={() => true}
      onResponderGrant={(event) => {
        touch.startY = event.nativeEvent.pageY;
        touch.moved = 0;
      }}
      onResponderMove={follow}
      onResponderRelease={({ nativeEvent }) => {
        if (!end() || isSecondTap(nativeEvent)) return;
        noteTapOutside(nativeEvent);
        onTap();
      }}
      onResponderTerminate={end}
    />
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  scrim: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.scrim,
    pointerEvents: 'none',
  },
  outside: { ...StyleSheet.absoluteFill, ...mapOverlayFabStyles.aboveMapFabs },
  frame: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: `${Math.round(sheets.maxHeightRatio * 100)}%`,
    ...mapOverlayFabStyles.aboveMapFabs,
  },
  // Use the full height while the keyboard is open: there is little space above it.
  whole: { maxHeight: '100%' },
  untouchable: { pointerEvents: 'none' },
  surface: {
    flexShrink: 1,
    paddingHorizontal: screenGutter,
    backgroundColor: colors.surface,
    borderTopLeftRadius: radius.lg,
    borderTopRightRadius: radius.lg,
  },
  handleArea: {
    height: sheets.handle.area,
    justifyContent: 'flex-start',
    paddingTop: sheets.handle.top,
    alignItems: 'center',
  },
  titleSlot: { marginBottom: sheets.titleGap },
  title: { ...type.title, color: colors.text },
  // As wide as the sheet. A narrower scroll view would clip the shadows of buttons.
  scroll: { flexGrow: 0, flexShrink: 1, marginHorizontal: -screenGutter },
  content: { paddingHorizontal: screenGutter },
  handle: {
    width: sheets.handle.width,
    height: sheets.handle.height,
    borderRadius: radius.pill,
    backgroundColor: colors.sheetHandle,
  },
});
