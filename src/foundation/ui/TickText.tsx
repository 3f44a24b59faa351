import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { reveal } from '@/tokens/reveal';
import { runTo } from './motion';

type Value = string | number;

type Props = {
  value: Value;
  style: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** One line that shrinks to fit, down to this scale. */
  fitMinScale?: number;
  maxFontSizeMultiplier?: number;
  numberOfLines?: number;
  /** Shows its value at once, also in the middle of a change. */
  still?: boolean;
};

const { shift, ms } = reveal.counterTick;

/** A counter: a new value rises in from below while the old one rises out. */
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

  const fitted: TextProps =
    fitMinScale === undefined
      ? { numberOfLines }
      : { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: fitMinScale };
  const text = {
    ...fitted,
    allowFontScaling: maxFontSizeMultiplier !== 1,
    maxFontSizeMultiplier,
    style,
  };

  return (
    <View style={containerStyle}>
      {tick.prev === null || still ? (
        <Text {...text}>{tick.now}</Text>
      ) : (
        <Change
          key={tick.seq}
          from={tick.prev}
          to={tick.now}
          text={text}
          onEnd={() =>
            setTick((latest) => (latest.seq === tick.seq ? { ...latest, prev: null } : latest))
          }
        />
      )}
    </View>
  );
}

function Change(props: { from: Value; to: Value; text: TextProps; onEnd: () => void }) {
  const { from, to, text, onEnd } = props;
  const progress = useRef(new Animated.Value(0)).current;
  const end = useEffectEvent(onEnd);

  useEffect(() => {
    const run = runTo(progress, { delay: 0, dur: ms }, { easing: Easing.inOut(Easing.ease) });
    run.start(({ finished }) => {
      if (finished) end();
    });
    return () => run.stop();
  }, [progress]);

  const along = (start: number, finish: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, finish] });
  return (
    <>
      <Animated.View style={{ opacity: progress, transform: [{ translateY: along(shift, 0) }] }}>
        <Text {...text}>{to}</Text>
      </Animated.View>
      <Animated.View
        aria-hidden
        style={[
          styles.leaving,
          { opacity: along(1, 0), transform: [{ translateY: along(0, -shift) }] },
        ]}
      >
        <Text {...text}>{from}</Text>
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  leaving: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
