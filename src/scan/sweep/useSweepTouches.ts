import { type ComponentRef, type RefObject, useEffect, useRef, useState } from 'react';
import type { GestureResponderEvent, View } from 'react-native';
import { bumpSweepCoach } from './sweepCoachStore';
import type { SweepScene } from './useScanSweep';

/** A touch that moves further than this horizontally is a stroke, even if it began on a button. */
const strokeFromPx = 6;

type Props = {
  scene: SweepScene;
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
export function useSweepTouches({ scene, pad, padLeft, padWidth, coached }: Props) {
  const [touched, setTouched] = useState(false);
  const [coachDismissed, setCoachDismissed] = useState(false);
  const left = useRef(padLeft);
  const fromX = useRef(0);
  const finger = useRef<unknown>(null);
  /** Where each of the other fingers rests. */
  const [resting] = useState(() => new Map<unknown, number>());

  const measure = () =>
    pad.current?.measureInWindow((x) => {
      left.current = x;
    });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new width can move the pad
  useEffect(() => measure(), [padWidth]);

  /** Marks the demonstration as seen. */
  const dismissCoach = () => setCoachDismissed(coached);
  useEffect(() => {
    if (coachDismissed) bumpSweepCoach();
  }, [coachDismissed]);

  const strokes = ({ nativeEvent }: GestureResponderEvent) =>
    Math.abs(nativeEvent.pageX - fromX.current) > strokeFromPx;
  const follow = (identifier: unknown) => {
    finger.current = identifier;
    resting.clear();
  };
  const move = ({ nativeEvent }: GestureResponderEvent) => {
    // Android reports all fingers when one moves, also the thumb of the hand that holds the phone.
    // The event's own `pageX` is that of the last finger, not of the one that moved.
    for (const { identifier, pageX } of nativeEvent.changedTouches) {
      // Follow another finger only once it strokes: a resting one is never quite still.
      if (identifier !== finger.current) {
        const from = resting.get(identifier) ?? pageX;
        resting.set(identifier, from);
        if (Math.abs(pageX - from) <= strokeFromPx) continue;
        follow(identifier);
      }
      scene.moveFinger((pageX - left.current) / Math.max(1, padWidth));
    }
  };
  const handlers = {
    onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => {
      fromX.current = nativeEvent.pageX;
      return false;
    },
    onStartShouldSetResponder: () => true,
    onMoveShouldSetResponderCapture: strokes,
    onResponderTerminationRequest: () => false,
    onResponderGrant: (event: GestureResponderEvent) => {
      follow(event.nativeEvent.identifier);
      setTouched(true);
      move(event);
    },
    onResponderMove: (event: GestureResponderEvent) => {
      move(event);
      if (strokes(event)) dismissCoach();
    },
    // The next finger gets the same identifier, but may rest elsewhere.
    onResponderEnd: ({ nativeEvent }: GestureResponderEvent) =>
      void resting.delete(nativeEvent.identifier),
    onResponderRelease: scene.liftFinger,
    onResponderTerminate: scene.liftFinger,
  };

  return { handlers, measure, touched, coachDismissed, dismissCoach };
}
