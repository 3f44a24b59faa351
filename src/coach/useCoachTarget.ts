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
  /** Says something else than the tip's own text. */
  text?: CoachTextId;
  /** For a control that is no view of its own, such as a cell of a list. */
  measure?: CoachMeasure;
};

export type CoachTargetHandle = {
  ref: RefObject<HostInstance | null>;
  onLayout: () => void;
  /** The player has used the control. */
  done: () => void;
};

/**
 * Offers a control to its tip, for as long as it is `active` on a screen in view. With `completeOnLeave`,
 * who leaves the screen while the tip is there has read it.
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
