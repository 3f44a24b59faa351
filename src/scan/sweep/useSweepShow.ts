import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { hapticSweepFix } from '@/foundation/haptics';
import { soundSweepClick } from '@/foundation/sounds';
import { animateTo, easeOut, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { useTimeout } from '@/foundation/useTimeout';
import { duration } from '@/tokens/layout';
import { sweepFix, sweepFixDimScale, sweepRecallMs } from '@/tokens/sweep';
import type { SweepDriftArrow } from './sweepBuild';
import { homeX } from './sweepMotion';
import type { SweepView } from './sweepState';

const slowing = Easing.out(Easing.cubic);
const softly = Easing.out(Easing.ease);
const ease = Easing.inOut(Easing.ease);
const arriving = Easing.bezier(0, 0, 0.8, 1);

const newShow = (short: boolean) => ({
  dim: new Animated.Value(1),
  bracketSeat: new Animated.Value(0),
  silhouetteReveal: new Animated.Value(0),
  driftEnter: new Animated.Value(0),
  /** Fades in the ground of a known layer. */
  recall: new Animated.Value(short ? 0 : 1),
  /** Fades in the text about the result, and fades out the pad's comb. */
  reveal: new Animated.Value(0),
});
export type SweepShow = ReturnType<typeof newShow>;

type Props = {
  view: SweepView;
  sweepX: Animated.Value;
  /** The result is final, and no animation is running. */
  lockedOn: boolean;
  queued: boolean;
  hasDrum: boolean;
  fixHaptic: boolean;
  /** The environment has begun to appear. */
  landShows: boolean;
  drift: SweepDriftArrow | null;
  reduceMotion: boolean;
};

/**
 * The automatic animations of the scene: the known ground, the drift of the land, and the lock-on.
 */
export function useSweepShow(props: Props) {
  const [show] = useState(() => newShow(props.view.mode === 'short'));
  useLockOn(show, props);
  useRecall(show, props);
  useDriftEntrance(show, props);

  const { queued, reduceMotion } = props;
  useEffect(() => {
    if (!queued) return;
    fadeTo(show.reveal, 1, reduceMotion ? 0 : duration.base, softly).start();
  }, [queued, reduceMotion, show]);

  return { show, settled: useSettled(props) };
}

function useLockOn(show: SweepShow, { lockedOn, fixHaptic, reduceMotion }: Props): void {
  const done = useRef(false);
  useEffect(() => {
    if (!lockedOn || done.current) return;
    done.current = true;
    soundSweepClick();
    if (fixHaptic) hapticSweepFix();
    const { silhouetteReveal, bracketSeat, reveal, dim } = show;
    if (reduceMotion) {
      Animated.parallel(
        [silhouetteReveal, bracketSeat, reveal].map((value) => jumpTo(value)),
      ).start();
      return;
    }
    const { silhouetteMs, dimMs, undimAtMs, bracketsAtMs, bracketsMs } = sweepFix;
    Animated.parallel([
      animateTo(silhouetteReveal, { delay: 0, dur: silhouetteMs }, { easing: slowing }),
      animateTo(bracketSeat, { delay: bracketsAtMs, dur: bracketsMs }, { easing: slowing }),
      animateTo(reveal, { delay: undimAtMs, dur: dimMs }, { easing: softly }),
      Animated.sequence([
        animateTo(dim, { delay: 0, dur: dimMs }, { toValue: sweepFixDimScale, easing: softly }),
        animateTo(dim, { delay: undimAtMs - dimMs, dur: dimMs }, { easing: softly }),
      ]),
    ]).start();
  }, [lockedOn, fixHaptic, reduceMotion, show]);
}

/**
 * True when the text about missing data may appear. With a row of candidates, it waits until the
 * row has disappeared.
 */
function useSettled({ lockedOn, hasDrum, reduceMotion }: Props): boolean {
  const [settled, setSettled] = useState(false);
  const due = lockedOn && hasDrum;
  useTimeout(() => setSettled(true), due ? (reduceMotion ? 0 : sweepFix.undimAtMs) : null);
  return settled;
}

/** Moves the probe once across a known ground while the ground fades in. */
function useRecall({ recall }: SweepShow, { view, sweepX, reduceMotion }: Props): void {
  const done = useRef(false);
  const short = view.mode === 'short';
  useEffect(() => {
    if (!short || done.current) return;
    done.current = true;
    if (reduceMotion) {
      fadeTo(recall, 1, duration.fast).start();
      return;
    }
    animateTo(recall, { delay: 0, dur: sweepRecallMs }, { easing: Easing.linear }).start();
    // Animated separately from `recall`: a touch stops the probe's animation, and the ground must
    // still fade in.
    const back = { delay: 0, dur: duration.fast };
    Animated.sequence([
      animateTo(sweepX, { delay: 0, dur: sweepRecallMs }, { easing: easeOut }),
      animateTo(sweepX, back, { toValue: homeX, easing: ease }),
    ]).start();
  }, [short, recall, sweepX, reduceMotion]);
}

/** Slides the land in from its former position. Repeats when the picture is built again. */
function useDriftEntrance({ driftEnter }: SweepShow, props: Props): void {
  const { landShows, drift, reduceMotion } = props;
  const slides = landShows && drift !== null && !reduceMotion;
  const latest = useRef(drift);
  latest.current = drift;
  useEffect(() => {
    if (!landShows) return;
    if (!slides || !latest.current) {
      jumpTo(driftEnter).start();
      return;
    }
    const run = Animated.sequence([
      jumpTo(driftEnter, 0),
      animateTo(driftEnter, { delay: 0, dur: latest.current.durationMs }, { easing: arriving }),
    ]);
    return play(run);
  }, [landShows, slides, driftEnter]);
}
