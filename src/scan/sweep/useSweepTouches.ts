import { type ComponentRef, type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import type { GestureResponderEvent, View } from 'react-native';
import { bumpSweepCoach } from './sweepCoachStore';
import type { SweepRun } from './sweepRunStore';

/** A touch that moves further than this horizontally is a stroke, even if it began on a button. */
const strokeFromPx = 6;

type Props = {
  run: SweepRun;
  /** Measured, because its position on the page can vary. */
  pad: RefObject<ComponentRef<typeof View> | null>;
  /** Calculated position on the screen, used until the pad has been measured. */
  padLeft: number;
  padWidth: number;
  coached: boolean;
};

/**
 * Converts touches to positions on the pad. The area of the pad takes every touch. The buttons
 * above it give up a touch once it becomes a stroke.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new width can move the pad
  useEffect(measure, [measure, padWidth]);

  /** Marks the demonstration as seen, counted once for each sweep. */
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
