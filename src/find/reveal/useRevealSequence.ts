import { useEffect, useMemo, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { PosterRevealTracks } from '@/cards/poster/posterTracks';
import { posterFinish, posterSparkSet, posterTier } from '@/cards/posterGeometry';
import { type PosterRevealScore, type PosterStep, posterRevealScore } from '@/cards/posterScore';
import { posterStars } from '@/cards/posterTokens';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { duration } from '@/foundation/tokens/layout';
import { type Curve, jumpTo, runTo } from '@/foundation/ui/runTo';
import type { RevealState } from './revealState';

type Input = {
  state: RevealState;
  rarityLevel: number;
  nameDelay: boolean;
  seal: boolean;
};

const value = () => new Animated.Value(0);

const newValues = () => ({
  plateOpacity: value(),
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

type Values = ReturnType<typeof newValues>;

/** The values of one poster's reveal. Null when it is still: it then stands complete. */
export function useRevealSequence({ state, rarityLevel, nameDelay, seal }: Input) {
  const reduceMotion = useReduceMotion();
  const [values] = useState(newValues);
  const tier = posterTier(rarityLevel);
  const score = useMemo(
    () => posterRevealScore(tier, { nameDelay, seal }),
    [tier, nameDelay, seal],
  );

  useEffect(() => {
    if (state === 'still') return;
    const played = reduceMotion ? fadeIn(values) : playScore(values, score, tier);
    const run = state === 'finished' ? endAll(values) : played;
    run.start();
    return () => run.stop();
  }, [state, reduceMotion, values, score, tier]);

  const sequence = useMemo(() => {
    const posterTracks: PosterRevealTracks = values.poster;
    return { plateStyle: { opacity: values.plateOpacity }, posterTracks };
  }, [values]);
  return state === 'still' ? null : sequence;
}

const tracksOf = ({ poster }: Values) => {
  const { sparks, ...single } = poster;
  return [...Object.values(single), ...sparks];
};

const endAll = (values: Values) =>
  Animated.parallel([values.plateOpacity, ...tracksOf(values)].map((each) => jumpTo(each)));

const fadeIn = (values: Values) =>
  Animated.parallel([
    ...tracksOf(values).map((each) => jumpTo(each)),
    runTo(values.plateOpacity, { delay: 0, dur: duration.fast }),
  ]);

function playScore({ poster, plateOpacity }: Values, score: PosterRevealScore, tier: number) {
  /** What the score leaves out stands in its place. */
  const move = (each: Animated.Value, step: PosterStep | null, easing?: Curve) =>
    step ? runTo(each, step, { easing }) : jumpTo(each);
  const sparkCount = posterSparkSet(posterFinish(tier)).length;
  return Animated.parallel([
    // The poster's own tracks carry its entrance.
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
  ]);
}

/** One of several steps that follow each other. */
const nth = ({ delay, dur, step }: PosterStep & { step: number }, index: number): PosterStep => ({
  delay: delay + index * step,
  dur,
});
