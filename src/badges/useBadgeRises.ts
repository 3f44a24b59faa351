import { useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import type { Badge } from '@/contract/badges';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { animateTo, fadeTo } from '@/foundation/ui/motion';
import { useRise } from '@/foundation/ui/useRise';
import { duration, xpBar } from '@/tokens/layout';
import { albumScreen, badgesScreen } from '@/tokens/screens';
import { badgesRise, badgesSnapshotOf } from './badgesShown';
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
  const rises = useMemo(() => (badges && inView ? risesOf(badges) : null), [badges, inView]);
  const [risen, setRisen] = useState<ReadonlySet<string>>(none);
  const shown = useMemo(
    () => (badges && inView ? badgesSnapshotOf(badges, maxSegments) : null),
    [badges, inView],
  );
  const remember = useMemo(() => shown && (() => rememberBadgesShown(shown)), [shown]);

  useRise(rises, remember, (started) => {
    setRisen((before) => new Set([...before, ...started.keys()]));
    return Animated.stagger(
      isMotionReduced() ? 0 : albumScreen.newCellStaggerMs,
      [...started].map(([key, { fade, position }]) =>
        Animated.parallel([
          fadeTo(fade, 1, duration.base),
          animateTo(position, { delay: 0, dur: xpBar.fillMs }, { toValue: shown?.get(key)?.pos }),
        ]),
      ),
    );
  });

  useEffect(() => {
    if (inView) return () => setRisen(none);
  }, [inView]);

  return { rises, risen };
}

const none: ReadonlySet<string> = new Set();
