import { useEffect, useMemo, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { revealScore } from '@/cards/cardMeasures';
import { interpolate, type PosterRevealTracks } from '@/cards/poster/posterTracks';
import { posterFinish, posterSparkSet, posterTier } from '@/cards/posterGeometry';
import { type PosterRevealScore, type PosterStep, posterRevealScore } from '@/cards/posterScore';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, type Curve, easeInOut, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { posterStars } from '@/tokens/posterTokens';
import type { RevealState } from './revealState';

type Input = {
  state: RevealState;
  /** Number of rows beside the poster. 0 for a poster on its own. */
  rowCount: number;
  rarityLevel: number;
  nameDelay?: boolean;
  seal?: boolean;
};

const value = () => new Animated.Value(0);

const newValues = () => ({
  plateOpacity: value(),
  bar: value(),
  underline: value(),
  poster: {
    figure: value(),
    plate: value(),
    finish: value(),
    rarity: value(),
    glow: value(),
    glint: value(),
    seal: value(),
    sparks: posterStars.map(value),
  },
});

type Values = ReturnType<typeof newValues> & { rows: Animated.Value[] };

/**
 * Animated values for a poster's reveal, and for the type bar, rows and underline around it. Null
 * if the state is `still`, because nothing moves.
 */
export function useRevealSequence(input: Input) {
  const { state, rowCount, rarityLevel, nameDelay = true, seal = false } = input;
  const reduceMotion = useReduceMotion();
  const [fixed] = useState(newValues);
  const values = useMemo(
    () => ({ ...fixed, rows: Array.from({ length: rowCount }, value) }),
    [fixed, rowCount],
  );
  const tier = posterTier(rarityLevel);
  const score = useMemo(
    () => posterRevealScore(tier, { nameDelay, seal }),
    [tier, nameDelay, seal],
  );

  useEffect(() => {
    if (state === 'still') return;
    const played = reduceMotion ? fadeIn(values) : playScore(values, score, tier);
    return play(state === 'finished' ? endAll(values) : played);
  }, [state, reduceMotion, values, score, tier]);

  const sequence = useMemo(() => {
    const { plateOpacity, bar, underline, poster, rows } = values;
    const posterTracks: PosterRevealTracks = poster;
    return {
      plateStyle: { opacity: plateOpacity },
      barStyle: {
        opacity: bar,
        transform: [{ translateY: interpolate(bar, -revealScore.typeBar.shiftY, 0) }],
      },
      rows,
      underlineWidth: interpolate(underline, '0%', '100%'),
      posterTracks,
    };
  }, [values]);
  return state === 'still' ? null : sequence;
}

const tracksOf = ({ poster }: Values) => {
  const { sparks, ...single } = poster;
  return [...Object.values(single), ...sparks];
};

function endAll(values: Values) {
  const { plateOpacity, bar, rows, underline } = values;
  const all = [plateOpacity, bar, ...rows, ...tracksOf(values)];
  return Animated.parallel([...all.map((each) => jumpTo(each)), widen(underline, atOnce)]);
}

function fadeIn(values: Values) {
  const { plateOpacity, bar, rows, underline } = values;
  return Animated.parallel([
    ...tracksOf(values).map((each) => jumpTo(each)),
    ...[plateOpacity, bar, ...rows].map((each) => fadeTo(each, 1, duration.fast)),
    widen(underline, atOnce),
  ]);
}

function playScore(values: Values, score: PosterRevealScore, tier: number) {
  const { poster, plateOpacity, bar, underline, rows } = values;
  /** Parts without a step in the score are shown at once. */
  const move = (each: Animated.Value, step: PosterStep | null, easing?: Curve) =>
    step ? animateTo(each, step, { easing }) : jumpTo(each);
  const sparkCount = posterSparkSet(posterFinish(tier)).length;
  const moves = [
    // The poster's own values animate its entrance.
    jumpTo(plateOpacity),
    move(poster.figure, score.figure),
    move(poster.plate, score.plate),
    move(poster.finish, score.finish),
    move(poster.rarity, score.rarity),
    move(poster.glow, score.glow),
    move(poster.glint, score.glint, Easing.linear),
    move(poster.seal, score.seal),
    ...poster.sparks.map((spark, index) =>
      move(spark, index < sparkCount ? nth(score.sparks, index) : null),
    ),
  ];
  if (rows.length === 0) return Animated.parallel(moves);

  const { typeBar, rows: row } = revealScore;
  return Animated.parallel([
    ...moves,
    animateTo(bar, { delay: typeBar.delay, dur: typeBar.duration }),
    ...rows.map((each, index) => animateTo(each, nth({ ...row, dur: row.duration }, index))),
    widen(underline, { ...revealScore.underline, dur: revealScore.underline.duration }),
  ]);
}

const atOnce = { delay: 0, dur: 0 };

/** One of several steps that start one after another. */
const nth = ({ delay, dur, step }: PosterStep & { step: number }, index: number): PosterStep => ({
  delay: delay + index * step,
  dur,
});

/** The underline animates a width, which the native driver does not support. */
const widen = (underline: Animated.Value, step: PosterStep) =>
  animateTo(underline, step, { easing: easeInOut, native: false });
