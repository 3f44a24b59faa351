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

/** Calls back with the control's place in the window, or not at all while it has none. */
export type CoachMeasure = (found: (target: Rect) => void) => void;

export type CoachTargetEntry = {
  measure: CoachMeasure;
  /** Rises whenever the control may have moved. */
  seq: number;
  text?: CoachTextId;
};

type CoachState = CoachProgress & {
  /** The controls in view. */
  targets: { readonly [Id in CoachMarkId]?: CoachTargetEntry };
  /** Whose tip is on the screen. */
  shown: CoachMarkId | null;
};

/** What this phone has explained already. */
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

/** The first steps are done: tips may come from now on. */
export function armCoach(): void {
  if (!getState().armed) setState({ armed: true });
}

export function completeCoach(id: CoachMarkId): void {
  const { done } = getState();
  if (!done.includes(id)) setState({ done: [...done, id] });
}

/** The tip is on the screen, and the player has read or followed it. */
export function endShownCoach(id: CoachMarkId): void {
  if (getState().shown === id) completeCoach(id);
}

/** No more tips, ever. */
export const skipAllCoach = (): void => setState({ skipped: true });

/** The player has used the control, whether or not its tip was there. */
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
