import { useFocusEffect } from 'expo-router';
import { type RefObject, useCallback, useMemo, useRef } from 'react';
import type { HostInstance } from 'react-native';
import type { CoachMarkId, CoachTextId } from './coachMarks';
import {
  type CoachMeasure,
  doneCoach,
  endShownCoach,
  registerCoachTarget,
  unregisterCoachTarget,
} from './coachStore';

type Options = {
  /** Replaces the coach mark's default text. */
  text?: CoachTextId;
  /** Measures a control that has no view of its own, such as a cell of a list. */
  measure?: CoachMeasure;
};

export type CoachTargetHandle = {
  ref: RefObject<HostInstance | null>;
  onLayout: () => void;
  /** Call this when the player has used the control. */
  done: () => void;
};

/**
 * Makes a control the target of a coach mark while it is `active` and its screen is focused. With
 * `completeOnLeave`, leaving the screen marks a visible coach mark as done.
 */
export function useCoachTarget(
  id: CoachMarkId,
  active = true,
  completeOnLeave = false,
  { text, measure }: Options = {},
): CoachTargetHandle {
  const ref = useRef<HostInstance>(null);
  const focused = useRef(false);
  const latest = useRef(measure);
  latest.current = measure;

  const register = useCallback(() => {
    const measureView: CoachMeasure = (found) =>
      ref.current?.measureInWindow((x, y, width, height) => {
        if (width > 0 && height > 0) found({ x, y, width, height });
      });
    registerCoachTarget(id, (found) => (latest.current ?? measureView)(found), text);
  }, [id, text]);

  useFocusEffect(
    useCallback(() => {
      if (!active) return;
      focused.current = true;
      register();
      return () => {
        focused.current = false;
        if (completeOnLeave) endShownCoach(id);
        unregisterCoachTarget(id);
      };
    }, [active, completeOnLeave, id, register]),
  );

  return useMemo(
    () => ({
      ref,
      onLayout: () => {
        if (focused.current) register();
      },
      done: () => doneCoach(id),
    }),
    [id, register],
  );
}
