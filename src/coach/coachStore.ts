import { keepOnPhone } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { COACH_STATE_KEY } from '@/foundation/storageKeys';
import {
  type CoachMarkId,
  type CoachProgress,
  type CoachTextId,
  type Rect,
  readCoachProgress,
} from './coachMarks';

/** Calls back with the control's position in the window, or never if it has none. */
export type CoachMeasure = (found: (target: Rect) => void) => void;

type CoachTargetEntry = {
  measure: CoachMeasure;
  /** Increases whenever the control may have moved. */
  seq: number;
  text?: CoachTextId;
};

type CoachState = CoachProgress & {
  targets: { readonly [Id in CoachMarkId]?: CoachTargetEntry };
  shown: CoachMarkId | null;
};

/** The coach marks that this phone has already shown. */
export const useCoachStore = createPhoneStore<CoachState>(() => ({
  ...readCoachProgress(null),
  targets: {},
  shown: null,
}));

keepOnPhone(useCoachStore, COACH_STATE_KEY, {
  load: readCoachProgress,
  save: ({ armed, skipped, done }) => ({ armed, skipped, done }),
});

const { getState, setState } = useCoachStore;

/**
 * Call this when the player has completed the first steps. Coach marks may be shown from then on.
 */
export function armCoach(): void {
  if (!getState().armed) setState({ armed: true });
}

export function completeCoach(id: CoachMarkId): void {
  const { done } = getState();
  if (!done.includes(id)) setState({ done: [...done, id] });
}

/** Marks the coach mark as done if it is on the screen. */
export function endShownCoach(id: CoachMarkId): void {
  if (getState().shown === id) completeCoach(id);
}

export const skipAllCoach = (): void => setState({ skipped: true });

/** Call this when the player has used the control, with or without its coach mark. */
export function doneCoach(id: CoachMarkId): void {
  const { armed, skipped } = getState();
  if (armed && !skipped) completeCoach(id);
}

export function registerCoachTarget(
  id: CoachMarkId,
  measure: CoachMeasure,
  text?: CoachTextId,
): void {
  const { targets } = getState();
  const seq = (targets[id]?.seq ?? 0) + 1;
  setState({ targets: { ...targets, [id]: { measure, seq, text } } });
}

export function unregisterCoachTarget(id: CoachMarkId): void {
  const { [id]: gone, ...targets } = getState().targets;
  if (gone) setState({ targets });
}

export function setCoachShown(shown: CoachMarkId | null): void {
  if (getState().shown !== shown) setState({ shown });
}
