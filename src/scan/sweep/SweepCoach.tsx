import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { interpolate } from '@/cards/poster/posterTracks';
import { useAnnouncement } from '@/foundation/announce';
import { useScreenReader } from '@/foundation/screenReader';
import { FitText } from '@/foundation/ui/FitText';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { animateTo, play, repeat } from '@/foundation/ui/motion';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTimeout } from '@/foundation/useTimeout';
import { coachDelayMs, coachMark, duration, mapDock, radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { sweepCoach } from '@/tokens/sweep';
import { type PadBox, sweepCoachGeometry } from './sweepCoachGeometry';

type Props = { active: boolean; pad: PadBox; reduceMotion: boolean; text: string };

const swing = Easing.inOut(Easing.sin);

/** Demonstrates the sweep to new players: a hand moves to and fro over the pad. */
export const SweepCoach = memo(function SweepCoach({ active, pad, reduceMotion, text }: Props) {
  const { t } = useTranslation();
  const place = sweepCoachGeometry(pad, useFontScale());
  const [isDue, setDue] = useState(false);
  useTimeout(() => setDue(true), coachDelayMs);
  const { shown, opacity } = useFadingContent(active && isDue ? text : null);
  // With TalkBack, a swipe moves the focus, and a button finishes the sweep.
  const tip = useScreenReader() ? t('scan.sweep.finish') : shown;
  useAnnouncement(shown && tip);
  const progress = useSwing(shown !== null && !reduceMotion);
  if (shown === null) return null;

  const rise = reduceMotion ? 0 : interpolate(opacity, reveal.summaryRows.rise, 0);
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

/** Position of the hand, from 0 to 1. Starts in the middle. */
function useSwing(swings: boolean): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0.5));
  useEffect(() => {
    if (!swings) return;
    const { reach, passMs, holdMs } = sweepCoach;
    const to = (toValue: number, delay: number, dur: number) =>
      animateTo(progress, { delay, dur }, { toValue, easing: swing });
    return play(
      Animated.sequence([
        to(reach[1], duration.base + holdMs, passMs / 2),
        repeat([to(reach[0], holdMs, passMs), to(reach[1], holdMs, passMs)]),
      ]),
    );
  }, [swings, progress]);
  return progress;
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
