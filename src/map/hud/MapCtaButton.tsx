import { useIsFocused } from 'expo-router';
import { type ComponentProps, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { say } from '@/foundation/say';
import { useToastVisible } from '@/foundation/toastStore';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { fadeTo } from '@/foundation/ui/motion';
import { MAP_HINT_LINES, MAP_HINT_SIDE, MAP_REFUSAL_LINES, mapDockLayout } from '@/tokens/dock';
import { duration, fit, mapDock } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MapKeySlot } from './MapKeySlot';

type Props = {
  label: string;
  hint: string | null;
  /** The hint tells why a scan was refused. */
  refused: boolean;
  /** The hint changes by itself, with the time that is left. */
  counting: boolean;
  accessibilityHint: string;
  icon?: ComponentProps<typeof KeyButton>['icon'];
  active: boolean;
  /** Something is under way, and a press would change nothing. */
  pulsing: boolean;
  working?: ReactNode;
  onPress: () => void;
};

/** The map's one large key, with the line above it that says why. */
export function MapCtaButton(props: Props) {
  const { label, hint, refused, counting, accessibilityHint, icon, active, pulsing, working } =
    props;
  const { hintBottom } = mapDockLayout(useSafeAreaInsets().bottom);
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
      <MapKeySlot>
        <KeyButton
          label={label}
          icon={icon}
          caps
          accessibilityHint={accessibilityHint}
          // Under another screen it would pulse for nobody.
          waiting={pulsing && inView}
          disabled={!active && !pulsing}
          pressableWhenDisabled
          working={working}
          onPress={props.onPress}
        />
      </MapKeySlot>
    </>
  );
}

type HintProps = { text: string; counting: boolean; lines: number; bottom: number };

/** At every start the phone looks for its place. A hint that passes with that is no news. */
const SAID_AFTER_MS = 1000;

/**
 * Fades in, so that one which passes at once does not flash. A toast shows in the hint's place, and
 * the hint steps back while one is there.
 */
function Hint({ text, counting, lines, bottom }: HintProps) {
  const covered = useToastVisible();
  const opacity = useRef(new Animated.Value(0)).current;

  const sayHint = useEffectEvent(() => say(text));
  // A wait is told once, and not with every second of it.
  const news = counting ? 'wait' : text;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is said is the latest text
  useEffect(() => {
    if (covered) return;
    const timer = setTimeout(() => sayHint(), SAID_AFTER_MS);
    return () => clearTimeout(timer);
  }, [covered, news]);

  useEffect(() => {
    // The toast fades first: two texts in one place cannot be read.
    const step = { delay: covered ? 0 : duration.fast, dur: duration.fast };
    const fade = fadeTo(opacity, covered ? 0 : 1, step);
    fade.start();
    return () => fade.stop();
  }, [covered, opacity]);

  return (
    <Animated.View
      style={[styles.hint, mapOverlayFabStyles.aboveMapLayers, { bottom, opacity }]}
      aria-hidden={covered}
    >
      <FitWrapText style={styles.hintText} lines={lines} minScale={fit.minScale.text}>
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
});
