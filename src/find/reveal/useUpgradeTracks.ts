import { useEffect, useMemo, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { PosterRevealTracks } from '@/cards/poster/posterTracks';
import type { PosterUpgradeScore } from '@/cards/posterScore';
import { animateTo, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealState } from '@/reveal/revealState';
import { posterStars } from '@/tokens/posterTokens';
import { reveal } from '@/tokens/reveal';

const newValues = () => ({
  oldFace: new Animated.Value(0),
  oldRarity: new Animated.Value(1),
  glint: new Animated.Value(0),
  newFace: new Animated.Value(0),
  newRarity: new Animated.Value(0),
  /** For the parts that are not animated. */
  still: new Animated.Value(1),
});
type Values = ReturnType<typeof newValues>;

const allOn = (each: Animated.Value): PosterRevealTracks => ({
  figure: each,
  plate: each,
  finish: each,
  sparks: posterStars.map(() => each),
  rarity: each,
  glow: each,
  glint: each,
  seal: each,
});

/**
 * Animates an upgrade: the old poster appears, then changes into the brighter one under a glint.
 * Null without a score.
 */
export function useUpgradeTracks(
  state: RevealState,
  score: PosterUpgradeScore | null,
  reduceMotion: boolean,
) {
  const [values] = useState(newValues);
  const plays = state !== 'still' && score !== null;

  useEffect(() => {
    if (!plays) return;
    const run =
      state === 'finished' || reduceMotion ? toEnd(values, state) : playUpgrade(values, score);
    return play(run);
  }, [plays, state, score, reduceMotion, values]);

  const tracks = useMemo(() => {
    const { oldFace, oldRarity, newFace, newRarity, glint, still } = values;
    return {
      old: { ...allOn(oldFace), rarity: oldRarity, glint: still },
      new: { ...allOn(still), rarity: newRarity },
      faceStyle: { opacity: newFace },
      glint,
    };
  }, [values]);
  return plays ? tracks : null;
}

/**
 * Shows the new poster at once if the player skipped, and with a plain fade if motion is reduced.
 */
function toEnd({ oldFace, oldRarity, glint, newFace, newRarity }: Values, state: RevealState) {
  return Animated.parallel([
    ...[oldFace, glint, newRarity].map((each) => jumpTo(each)),
    jumpTo(oldRarity, 0),
    fadeTo(newFace, 1, state === 'finished' ? 0 : reveal.reduceMotionFadeMs),
  ]);
}

const playUpgrade = (
  { oldFace, oldRarity, glint, newFace, newRarity }: Values,
  score: PosterUpgradeScore,
) =>
  Animated.parallel([
    animateTo(oldFace, score.enter),
    animateTo(oldRarity, score.oldTagOut, { toValue: 0 }),
    animateTo(glint, score.glint, { easing: Easing.linear }),
    animateTo(newFace, score.crossfade),
    animateTo(newRarity, score.rarity),
  ]);
