import { useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import type { Badge } from '@/contract/badges';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, fadeTo } from '@/foundation/ui/motion';
import { duration, xpBar } from '@/tokens/layout';
import { albumScreen, badgesScreen } from '@/tokens/screens';
import { type BadgesSnapshot, badgesRise, badgesSnapshotOf } from './badgesShown';
import { badgesShownSnapshot, rememberBadgesShown } from './badgesShownStore';

/** Animation of a badge from the grade with which it was last shown. */
export type BadgeRise = {
  fromGrade: number;
  /** From 0 to 1: from the previous lens to the current one. */
  fade: Animated.Value;
  /** Number of filled segments in the strip. */
  position: Animated.Value;
};

type Rises = ReadonlyMap<string, BadgeRise>;

const { maxSegments } = badgesScreen.strip;

function risesOf(badges: readonly Badge[]): Rises | null {
  const before = badgesRise(badgesShownSnapshot(), badges);
  return (
    before &&
    new Map(
      [...before].map(([key, { grade, pos }]) => [
        key,
        { fromGrade: grade, fade: new Animated.Value(0), position: new Animated.Value(pos) },
      ]),
    )
  );
}

/** Animates badges whose grade has risen since the player last saw them, one after another. */
export function useBadgeRises(badges: readonly Badge[] | null, inView: boolean) {
  const reduceMotion = useReduceMotion();
  const rises = useMemo(() => (badges && inView ? risesOf(badges) : null), [badges, inView]);
  const [risen, setRisen] = useState<ReadonlySet<string>>(none);

  useEffect(() => {
    if (!badges || !inView) return;
    const shown = badgesSnapshotOf(badges, maxSegments);
    if (!rises) {
      rememberBadgesShown(shown);
      return;
    }
    let run: Animated.CompositeAnimation | null = null;
    const timer = setTimeout(() => {
      setRisen((before) => new Set([...before, ...rises.keys()]));
      run = Animated.stagger(reduceMotion ? 0 : albumScreen.newCellStaggerMs, runsOf(rises, shown));
      run.start(({ finished }) => {
        if (finished) rememberBadgesShown(shown);
      });
    }, duration.base);
    return () => {
      clearTimeout(timer);
      if (!run) return;
      run.stop();
      rememberBadgesShown(shown);
    };
  }, [badges, inView, rises, reduceMotion]);

  useEffect(() => {
    if (inView) return () => setRisen(none);
  }, [inView]);

  return { rises, risen };
}

const none: ReadonlySet<string> = new Set();

const runsOf = (rises: Rises, shown: BadgesSnapshot) =>
  [...rises].map(([key, { fade, position }]) =>
    Animated.parallel([
      fadeTo(fade, 1, duration.base),
      animateTo(position, { delay: 0, dur: xpBar.fillMs }, { toValue: shown.get(key)?.pos ?? 0 }),
    ]),
  );
