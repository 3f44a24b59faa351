import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { announce } from '@/foundation/announce';
import { useToastVisible } from '@/foundation/toastStore';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { fadeTo, play } from '@/foundation/ui/motion';
import { useTimeout } from '@/foundation/useTimeout';
import { MAP_HINT_LINES, MAP_HINT_SIDE, MAP_REFUSAL_LINES, mapDockLayout } from '@/tokens/dock';
import { duration, keySlot, mapDock, screenGutter } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { useMainButton } from '../explore/useMainButton';

type Props = ReturnType<typeof useMainButton> & {
  working?: ReactNode;
  hidden?: boolean;
  onPress: () => void;
};

export function MapCtaButton(props: Props) {
  const { label, hint, refused, counting, accessibilityHint, icon, active, pulsing } = props;
  const { working, hidden = false } = props;
  const { hintBottom, keyBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  const inView = useIsFocused();
  return (
    <>
      {hint ? (
        <Hint
          text={hint}
          counting={counting}
          lines={refused ? MAP_REFUSAL_LINES : MAP_HINT_LINES}
          bottom={hintBottom}
        />
      ) : null}
      <View
        style={[
          styles.slot,
          mapOverlayFabStyles.aboveMapLayers,
          { bottom: keyBottom },
          hidden && styles.hidden,
        ]}
      >
        <KeyButton
          label={label}
          icon={icon}
          caps
          accessibilityHint={accessibilityHint}
          // Do not animate while another screen or a sheet covers the button.
          waiting={pulsing && inView && !hidden}
          disabled={!active && !pulsing}
          pressableWhenDisabled
          working={working}
          onPress={props.onPress}
        />
      </View>
    </>
  );
}

type HintProps = { text: string; counting: boolean; lines: number; bottom: number };

/**
 * Do not announce hints that disappear at once, such as the search for a position at every start.
 */
const SAID_AFTER_MS = 1000;

/**
 * Fades in, so that a short-lived hint does not flash. Hides while a toast is shown in the same
 * position.
 */
function Hint({ text, counting, lines, bottom }: HintProps) {
  const covered = useToastVisible();
  // The map stays mounted, and its hint changes, while the player is on another screen.
  const inView = useIsFocused();
  const opacity = useRef(new Animated.Value(0)).current;

  // Announce a countdown once, not every second.
  const news = counting ? 'wait' : text;
  useTimeout(() => announce(text), covered || !inView ? null : SAID_AFTER_MS, news);

  useEffect(() => {
    // Wait for the toast to fade out, or the two texts would overlap.
    const step = { delay: covered ? 0 : duration.fast, dur: duration.fast };
    return play(fadeTo(opacity, covered ? 0 : 1, step));
  }, [covered, opacity]);

  return (
    <Animated.View
      style={[styles.hint, mapOverlayFabStyles.aboveMapLayers, { bottom, opacity }]}
      aria-hidden={covered}
    >
      <FitWrapText style={styles.hintText} lines={lines}>
        {text}
      </FitWrapText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  hint: {
    position: 'absolute',
    left: MAP_HINT_SIDE,
    right: MAP_HINT_SIDE,
    pointerEvents: 'none',
  },
  hintText: {
    ...type.subtitle,
    color: colors.text,
    textAlign: 'center',
    textShadowColor: colors.mapTextHalo,
    textShadowRadius: mapDock.hintShadow,
    textShadowOffset: { width: 0, height: 0 },
  },
  slot: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    height: keySlot,
  },
  hidden: { display: 'none' },
});
