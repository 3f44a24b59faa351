import { type ComponentRef, type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import type { GestureResponderEvent, View } from 'react-native';
import { bumpSweepCoach } from './sweepCoachStore';
import type { SweepRun } from './sweepRunStore';

/** A finger that goes further than this sideways strokes, whatever it has touched first. */
const strokeFromPx = 6;

type Props = {
  run: SweepRun;
  /** Measured, since it may stand anywhere on the page. */
  pad: RefObject<ComponentRef<typeof View> | null>;
  /** As it is on the screen. The left edge serves until it has been measured. */
  padLeft: number;
  padWidth: number;
  coached: boolean;
};

/**
 * Turns touches into places on the pad. The same handlers serve the area of the pad, which takes every
 * touch, and the keys over it, which give a touch up once it strokes.
 */
export function useSweepTouches({ run, pad, padLeft, padWidth, coached }: Props) {
  const [touched, setTouched] = useState(false);
  const [coachDismissed, setCoachDismissed] = useState(false);
  const left = useRef(padLeft);
  const latest = useRef({ padWidth, coached });
  latest.current = { padWidth, coached };

  const measure = useMemo(
    () => () =>
      pad.current?.measureInWindow((x) => {
        left.current = x;
      }),
    [pad],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: another width has moved the pad
  useEffect(measure, [measure, padWidth]);

  /** The player has seen how it is done: counted once for each sweep. */
  const dismissCoach = useMemo(() => {
    let dismissed = false;
    return () => {
      if (dismissed || !latest.current.coached) return;
      dismissed = true;
      setCoachDismissed(true);
      bumpSweepCoach();
    };
  }, []);

  const handlers = useMemo(() => {
    let fromX = 0;
    const across = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - fromX;
    const strokes = (event: GestureResponderEvent) => Math.abs(across(event)) > strokeFromPx;
    const move = ({ nativeEvent }: GestureResponderEvent) =>
      run.moveFinger((nativeEvent.pageX - left.current) / Math.max(1, latest.current.padWidth));
    return {
      onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => {
        fromX = nativeEvent.pageX;
        return false;
      },
      onStartShouldSetResponder: () => true,
      onMoveShouldSetResponderCapture: strokes,
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        setTouched(true);
        move(event);
      },
      onResponderMove: (event: GestureResponderEvent) => {
        move(event);
        if (strokes(event)) dismissCoach();
      },
      onResponderRelease: run.liftFinger,
      onResponderTerminate: run.liftFinger,
    };
  }, [run, dismissCoach]);

  return { handlers, measure, touched, coachDismissed, dismissCoach };
}
