import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { hapticSweepFix } from '@/foundation/haptics';
import { soundSweepClick } from '@/foundation/sounds';
import { animateTo, easeOut, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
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
  const lockOn = useEffectEvent(() => {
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
  });
  useEffect(() => {
    if (lockedOn) lockOn();
  }, [lockedOn]);
}

/**
 * True when the text about missing data may appear. With a row of candidates, it waits until the
 * row has disappeared.
 */
function useSettled({ lockedOn, hasDrum, reduceMotion }: Props): boolean {
  const [settled, setSettled] = useState(false);
  const settle = () => setSettled(true);
  useTimedCallbacks([[reduceMotion ? 0 : sweepFix.undimAtMs, settle]], lockedOn && hasDrum);
  return settled;
}

/** Moves the probe once across a known ground while the ground fades in. */
function useRecall({ recall }: SweepShow, { view, sweepX, reduceMotion }: Props): void {
  const play = useEffectEvent(() => {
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
  });
  const short = view.mode === 'short';
  useEffect(() => {
    if (short) play();
  }, [short]);
}

/** Slides the land in from its former position. Repeats when the picture is built again. */
function useDriftEntrance({ driftEnter }: SweepShow, props: Props): void {
  const { landShows, drift, reduceMotion } = props;
  const slideMs = drift?.durationMs ?? 0;
  useEffect(() => {
    if (!landShows) return;
    const run = Animated.sequence([
      jumpTo(driftEnter, slideMs > 0 && !reduceMotion ? 0 : 1),
      animateTo(driftEnter, { delay: 0, dur: slideMs }, { easing: arriving }),
    ]);
    return play(run);
  }, [landShows, slideMs, reduceMotion, driftEnter]);
}
