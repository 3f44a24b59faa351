import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, fadeTo, jumpTo, play, repeat } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { invite } from '@/tokens/screens';

const { lidMs, lidRise, nudgeEveryMs, nudgeMs } = reveal.inviteGift;
const { pressScale } = invite.box;

const newMotion = (arrives: boolean) => ({
  opacity: new Animated.Value(1),
  /** From 0, tilted left, to 1, tilted right. */
  nudge: new Animated.Value(0.5),
  scale: new Animated.Value(arrives ? pressScale : 1),
  /** In points; negative is upwards. */
  lidY: new Animated.Value(0),
});

export type BoxMotion = ReturnType<typeof newMotion>;

type Looks = {
  /** The box can be opened, and wiggles now and then as a hint. */
  waits: boolean;
  lifted: boolean;
  /** The contents are about to appear. Until then the open box stays visible. */
  givesWay: boolean;
  /** Replaces another box. */
  arrives: boolean;
};

/** Animates a waiting box, and its lid when it opens. */
export function useBoxMotion({ waits, lifted, givesWay, arrives }: Looks): BoxMotion {
  const reduceMotion = useReduceMotion();
  const [motion] = useState(() => newMotion(arrives));
  const { opacity, nudge, scale, lidY } = motion;

  useEffect(() => {
    if (!waits || reduceMotion) return;
    const turn = (toValue: number, delay: number, dur: number) =>
      animateTo(nudge, { delay, dur }, { toValue, easing: Easing.linear });
    const run = repeat([
      turn(1, nudgeEveryMs - nudgeMs, nudgeMs / 4),
      turn(0, 0, nudgeMs / 2),
      turn(0.5, 0, nudgeMs / 4),
    ]);
    run.start();
    return () => {
      run.stop();
      jumpTo(nudge, 0.5).start();
    };
  }, [waits, reduceMotion, nudge]);

  useEffect(() => {
    if (!arrives) return;
    return play(animateTo(scale, { delay: 0, dur: duration.base }, { toValue: 1 }));
  }, [arrives, scale]);

  useEffect(() => {
    if (!lifted || reduceMotion) return;
    const run = Animated.parallel([
      animateTo(lidY, { delay: 0, dur: lidMs }, { toValue: -lidRise }),
      animateTo(scale, { delay: 0, dur: duration.fast }, { toValue: pressScale }),
    ]);
    run.start();
    return () => {
      run.stop();
      Animated.parallel([jumpTo(scale), jumpTo(lidY, 0)]).start();
    };
  }, [lifted, reduceMotion, lidY, scale]);

  useEffect(() => {
    if (!givesWay) return;
    const run = fadeTo(opacity, 0, lidMs);
    run.start();
    return () => {
      run.stop();
      jumpTo(opacity).start();
    };
  }, [givesWay, opacity]);

  return motion;
}
