import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { reveal } from '@/tokens/reveal';
import { FitText } from './FitText';
import { animateTo, play } from './motion';
import { Text } from './Text';

type Value = string | number;

type Props = {
  value: Value;
  style: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Keeps the text on one line. It shrinks to fit, down to this fraction. */
  fitMinScale?: number;
  maxFontSizeMultiplier?: number;
  numberOfLines?: number;
  /** Shows new values without an animation, and ends a running one. */
  still?: boolean;
};

const { shift, ms } = reveal.counterTick;

/** A counter: a new value slides in from below while the old one slides out. */
export function TickText({
  value,
  style,
  containerStyle,
  fitMinScale,
  maxFontSizeMultiplier,
  numberOfLines,
  still = false,
}: Props) {
  const reduceMotion = useReduceMotion();
  const [tick, setTick] = useState({ now: value, prev: null as Value | null, seq: 0 });
  if (tick.now !== value) {
    setTick({ now: value, prev: reduceMotion || still ? null : tick.now, seq: tick.seq + 1 });
  }

  const textOf = (shown: Value) =>
    fitMinScale === undefined ? (
      <Text style={style} maxFontScale={maxFontSizeMultiplier} numberOfLines={numberOfLines}>
        {shown}
      </Text>
    ) : (
      <FitText style={style} maxFontScale={maxFontSizeMultiplier} minScale={fitMinScale}>
        {String(shown)}
      </FitText>
    );

  return (
    <View style={containerStyle}>
      {tick.prev === null || still ? (
        textOf(tick.now)
      ) : (
        <Change
          key={tick.seq}
          from={textOf(tick.prev)}
          to={textOf(tick.now)}
          onEnd={() =>
            setTick((latest) => (latest.seq === tick.seq ? { ...latest, prev: null } : latest))
          }
        />
      )}
    </View>
  );
}

function Change({ from, to, onEnd }: { from: ReactNode; to: ReactNode; onEnd: () => void }) {
  const progress = useRef(new Animated.Value(0)).current;
  const end = useEffectEvent(onEnd);

  useEffect(() => {
    const run = animateTo(progress, { delay: 0, dur: ms }, { easing: Easing.inOut(Easing.ease) });
    return play(run, () => end());
  }, [progress]);

  const along = (start: number, finish: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, finish] });
  return (
    <>
      <Animated.View style={{ opacity: progress, transform: [{ translateY: along(shift, 0) }] }}>
        {to}
      </Animated.View>
      <Animated.View
        aria-hidden
        style={[
          styles.leaving,
          { opacity: along(1, 0), transform: [{ translateY: along(0, -shift) }] },
        ]}
      >
        {from}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  leaving: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
