import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { animateTo, easeInOut, easeOut, jumpTo, play } from '@/foundation/ui/motion';
import { badgeSet, duration } from '@/tokens/layout';
import type { BadgeReveal } from './badgeReveal';

const { atMs, pulse, pulseMs, pulseRise, inMs, outMs, fromScale, barsBack } = badgeSet.step;
const glyphDelayMs = 160;
const textRise = 6;
const smallScale = { lens: 0.8, bars: 0.4 };

type Kind = { stepped: boolean; first: boolean; complete: boolean };

function createScore({ stepped, first, complete }: Kind) {
  const field = new Animated.Value(0);
  const glyph = new Animated.Value(0);
  const text = new Animated.Value(0);
  const tagScale = new Animated.Value(first ? fromScale : 1);
  const fade = new Animated.Value(1);
  const enter = new Animated.Value(0);
  const cross = new Animated.Value(0);

  const to = (value: Animated.Value, toValue: number, dur: number, delay = 0, easing = easeOut) =>
    animateTo(value, { delay, dur }, { toValue, easing });
  const parts = [
    to(field, 1, duration.slow),
    to(glyph, 1, duration.slow, glyphDelayMs),
    to(text, 1, duration.base, atMs),
  ];
  if (stepped) {
    const barsEasing = first ? easeOut : Easing.out(Easing.back(barsBack));
    parts.push(
      Animated.sequence([
        to(tagScale, pulse, pulseMs * pulseRise, atMs),
        to(tagScale, 1, pulseMs * (1 - pulseRise), 0, easeInOut),
      ]),
      to(enter, 1, inMs, atMs, barsEasing),
    );
    if (!first) parts.push(to(fade, 0, outMs, atMs));
    if (complete) parts.push(to(cross, 1, inMs, atMs));
  }

  const between = (value: Animated.Value, from: number, until: number) =>
    value.interpolate({ inputRange: [0, 1], outputRange: [from, until] });
  const reveal: BadgeReveal = {
    field,
    fieldScale: between(field, smallScale.lens, 1),
    glyph,
    step: stepped
      ? { tagScale, fade, enter, enterScaleY: between(enter, smallScale.bars, 1), cross }
      : undefined,
  };
  return {
    reveal,
    text,
    textStyle: { opacity: text, transform: [{ translateY: between(text, textRise, 0) }] },
    entrance: Animated.parallel(parts),
  };
}

/** Animates a plate: the lens, its icon, the new grade on the tag, and the text. */
export function useBadgeUpScore(
  grade: number,
  maxGrade: number | undefined,
  reduceMotion: boolean,
) {
  const [score] = useState(() => {
    const stepped = maxGrade !== undefined && maxGrade > 1 && grade >= 1;
    return createScore({ stepped, first: grade <= 1, complete: grade >= (maxGrade ?? 1) });
  });
  const [playing, setPlaying] = useState(true);

  useEffect(() => {
    if (!playing) return;
    const run = reduceMotion ? jumpTo(score.text) : score.entrance;
    return play(run, () => setPlaying(false));
  }, [playing, score, reduceMotion]);

  return {
    /** Undefined after the animation. */
    reveal: playing && !reduceMotion ? score.reveal : undefined,
    textStyle: score.textStyle,
  };
}
