import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { announce } from '@/foundation/announce';
import { FitText } from '@/foundation/ui/FitText';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { animateTo, fadeTo, jumpTo, play, repeat } from '@/foundation/ui/motion';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { coachDelayMs, coachMark, duration, mapDock, radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { sweepCoach } from '@/tokens/sweep';
import { type PadBox, sweepCoachGeometry } from './sweepCoachGeometry';

type Props = { active: boolean; pad: PadBox; reduceMotion: boolean; text: string };

const ease = Easing.inOut(Easing.ease);
const swing = Easing.inOut(Easing.sin);

/** Demonstrates the sweep to new players: a hand moves to and fro over the pad. */
export const SweepCoach = memo(function SweepCoach({ active, pad, reduceMotion, text }: Props) {
  const fontScale = useFontScale();
  const { left, top, width, height } = pad;
  const place = useMemo(
    () => sweepCoachGeometry({ left, top, width, height }, fontScale),
    [left, top, width, height, fontScale],
  );
  const { opacity, rise, progress, gone } = useCoachMotion(active, reduceMotion, text);
  if (gone) return null;

  const { nub } = coachMark;
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: place.travel });
  return (
    <View style={styles.layer} aria-hidden>
      <Animated.View
        style={[styles.plate, place.plate, { opacity, transform: [{ translateY: rise }] }]}
      >
        <FitText style={styles.text}>{text}</FitText>
        <Svg width={nub.w} height={nub.h} style={[styles.nub, { left: place.nubLeft }]}>
          <Path d={`M0 0H${nub.w}L${nub.w / 2} ${nub.h}Z`} fill={colors.text} />
        </Svg>
      </Animated.View>
      {reduceMotion ? (
        <Animated.View style={[styles.mark, place.sign, { opacity }]}>
          <MaterialIcon
            name="gesture-swipe-horizontal"
            size={sweepCoach.signIcon}
            color={colors.text}
            style={styles.glow}
          />
        </Animated.View>
      ) : (
        <Animated.View style={[styles.layer, { opacity, transform: [{ translateX }] }]}>
          <View style={[styles.mark, styles.ring, place.ring]} />
          <View style={[styles.mark, place.finger]}>
            <MaterialIcon
              name="hand-pointing-up"
              size={sweepCoach.finger}
              color={colors.text}
              style={styles.glow}
            />
          </View>
        </Animated.View>
      )}
    </View>
  );
});

function useCoachMotion(active: boolean, reduceMotion: boolean, text: string) {
  const [values] = useState(() => ({
    opacity: new Animated.Value(0),
    rise: new Animated.Value(0),
    progress: new Animated.Value(0.5),
  }));
  const [gone, setGone] = useState(false);
  if (active && gone) setGone(false);
  const { opacity, rise, progress } = values;
  const begun = useRef(false);

  useEffect(() => {
    if (!active) {
      if (!begun.current) return;
      return play(fadeTo(opacity, 0, duration.fast), () => setGone(true));
    }
    begun.current = true;
    const enter = Animated.sequence([
      Animated.parallel([
        jumpTo(rise, reduceMotion ? 0 : reveal.summaryRows.rise),
        jumpTo(progress, 0.5),
      ]),
      Animated.parallel([
        fadeTo(opacity, 1, { delay: coachDelayMs, dur: duration.base }),
        animateTo(rise, { delay: coachDelayMs, dur: duration.base }, { toValue: 0, easing: ease }),
      ]),
    ]);
    enter.start(({ finished }) => {
      if (finished) announce(text);
    });
    const hand = reduceMotion ? null : swinging(progress);
    hand?.start();
    return () => {
      enter.stop();
      hand?.stop();
    };
  }, [active, reduceMotion, text, opacity, rise, progress]);

  return { ...values, gone };
}

function swinging(progress: Animated.Value): Animated.CompositeAnimation {
  const { reach, passMs, holdMs } = sweepCoach;
  const to = (toValue: number, delay: number, dur: number) =>
    animateTo(progress, { delay, dur }, { toValue, easing: swing });
  const shownMs = coachDelayMs + duration.base;
  return Animated.sequence([
    to(reach[1], shownMs + holdMs, passMs / 2),
    repeat([to(reach[0], holdMs, passMs), to(reach[1], holdMs, passMs)]),
  ]);
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  plate: {
    position: 'absolute',
    justifyContent: 'center',
    padding: coachMark.pad,
    borderRadius: radius.md,
    backgroundColor: colors.text,
    boxShadow: depth.raised,
  },
  text: { ...type.bodyStrong, color: colors.plateKnockout, textAlign: 'center' },
  nub: { position: 'absolute', bottom: -coachMark.nub.h },
  mark: { position: 'absolute' },
  ring: {
    width: sweepCoach.ring,
    height: sweepCoach.ring,
    borderRadius: sweepCoach.ring / 2,
    backgroundColor: colors.text,
    opacity: sweepCoach.ringAlpha,
  },
  glow: { textShadowColor: colors.bg, textShadowRadius: mapDock.hintShadow },
});
